/*
 * Two buttons that finish the ordinary click first, then have the main controller's plugin manager
 * open a page of text.
 */
namespace Lumora.App;

public sealed class LumoPrivacyPolicyButton : LumoUINormalButton
{
    protected override void OnClick()
    {
        base.OnClick();
        LumoMainController.Instance.PluginManager.showPrivacyPolicy();
    }
}

public sealed class LumoTermsOfUseButton : LumoUINormalButton
{
    protected override void OnClick()
    {
        base.OnClick();
        LumoMainController.Instance.PluginManager.showTermsOfUse();
    }
}
