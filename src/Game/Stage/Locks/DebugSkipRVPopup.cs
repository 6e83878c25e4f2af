/*
 * Asks a yes-or-no question and reports the answer through an event once the card has been told to
 * hide. MakeTemplate builds the object tree and hands the card's tween and both buttons to the
 * popup; OnFirstFrame then ties the buttons to one handler, yes as true and no as false.
 */
using Engine;
using Lumora.App;
using Lumora.Kit;
using Zelvora.Contexts;

namespace Game.Stage;

/// <summary>For those who test the game: whether a gift counts as opened.</summary>
public sealed class DebugSkipRVPopup : GameView
{
    public const string ASSET_PATH = "DebugSkipRVPopup";

    [Setting] public LumoTweenShowOrHide entity = null!;
    [Setting] public LumoUINormalButton m_YesButton = null!;
    [Setting] public LumoUINormalButton m_NoButton = null!;

    /// <summary>True for yes.</summary>
    public event Action<bool>? onButtonClicked;

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        m_YesButton.OnClickEvent += _ => OnButtonClicked(true);
        m_NoButton.OnClickEvent += _ => OnButtonClicked(false);
    }

    /// <summary>While it appears or goes away, touches don't count.</summary>
    private void OnButtonClicked(bool yes)
    {
        if (!entity.IsShowed) return;
        entity.Hide(() =>
        {
            // Listeners get the answer before the modal view closes, so the popup still exists
            // while they run. Without listeners it only closes.
            onButtonClicked?.Invoke(yes);
            Get<AppModalView>()?.Close();
        });
    }

    public static SceneObject MakeTemplate()
    {
        var root = new SceneObject(ASSET_PATH);
        var canvas = Ui.Canvas(root);
        var card = Ui.Picture(canvas, "card-white", 0, 0, 420, 240).Object;
        var yes = Ui.Round(card, "", "round-mint", "tick", -90, 0, 120);
        var no = Ui.Round(card, "", "round-sky", "close", 90, 0, 120);
        card.Add<LumoTweenScale>();
        var entity = card.Add<LumoTweenShowOrHide>(static e => e.showAutomatically = true);
        // It sits on the same object as the popup, where the click handler looks for it to close.
        root.Add<AppModalView>();
        root.Add<DebugSkipRVPopup>(p => (p.entity, p.m_YesButton, p.m_NoButton) = (entity, yes, no));
        return root;
    }
}
