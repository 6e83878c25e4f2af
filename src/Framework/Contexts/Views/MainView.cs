namespace Zelvora.Contexts;

/// <summary>A view of the main context, for the framework's own.</summary>
public class MainView : GameView
{
    protected override void RegisterView() => RegisterWithContextType(ViewType.MainView);
}
