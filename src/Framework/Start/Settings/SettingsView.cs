using Engine;

namespace Zelvora.Contexts;

/// <summary>The settings panel; its switches look after themselves.</summary>
public sealed class SettingsView : BaseModalView
{
    [Setting] public SceneObject closeBtn = null!;

    protected override void AddListeners()
    {
        base.AddListeners();
        closeBtn.Get<Button>()!.Clicked += CloseModalView;
    }
}
