using Engine;
using Lumora.App;
using Lumora.Kit;

namespace Viewer;

/// <summary>One subject of the economy's room: buttons on the left, what they did below, and what the player has on the right.</summary>
internal abstract class EconomyCorner
{
    private Text _answer = null!;
    private Text _state = null!;
    private int _buttons;

    public abstract string Title { get; }

    public SceneObject Page { get; private set; } = null!;

    /// <summary>What the player has, line by line.</summary>
    protected abstract string State { get; }

    protected abstract void Fill();

    public void Make(SceneObject canvas)
    {
        Page = Ui.Group(canvas, Title);
        _answer = Ui.Label(Page, "", 0, -285, 1080, 50, 28);
        _state = Ui.Label(Page, "", 290, -10, 500, 460, 26);
        Fill();
    }

    public void Refresh() => _state.Content = State;

    public void Button(SceneObject parent, string caption, float x, float y, Action action, float width = 480)
    {
        var button = Ui.Button<LumoUINormalButton>(parent, caption, "button-secondary", x, y, width, 62);
        Ui.Label(button.Object, caption, 0, 3, width - 40, 44, 26);
        button.OnClickEvent += _ => action();
    }

    /// <summary>One below the other; the action tells how it went.</summary>
    protected void Offer(string caption, Func<string> action) => Button(Page, caption, -290, 190 - 70 * _buttons++, () => Answer(action()));

    /// <summary>For what a server has to answer first.</summary>
    protected void Offer<T>(string caption, Func<Promise<T>> ask, Func<T, string> tell) => Button(Page, caption, -290, 190 - 70 * _buttons++, () =>
    {
        Answer("asking the server...");
        ask().Then(answer => Answer(tell(answer))).Catch(message => Answer($"refused: {message}"));
    });

    protected void Answer(string text)
    {
        _answer.Content = text;
        Refresh();
    }

    protected static T Get<T>() => LumoRoot.GetInstance<T>();
}
