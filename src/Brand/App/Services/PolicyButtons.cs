namespace Lumora.App;

public sealed class LumoPrivacyPolicyButton : LumoUINormalButton
{
    protected override void OnClick()
    {
        base.OnClick();
        LocalPagePopup.Open("txt_privacy_policy");
    }
}

public sealed class LumoTermsOfUseButton : LumoUINormalButton
{
    protected override void OnClick()
    {
        base.OnClick();
        LocalPagePopup.Open("txt_terms_of_use");
    }
}
