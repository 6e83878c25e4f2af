using System.Numerics;
using Engine;
using Game.Stage;
using Lumora.App;
using Lumora.Kit;

namespace Game.Hub;

/// <summary>What all preparations have in common: a couple that looks on, a paper that slides up, and the same buttons.</summary>
internal static class PreparationPanel
{
    /// <summary>A tall one, at the right edge: beside the couple, however wide the window is.</summary>
    private const float TallWidth = 548, TallHeight = 716, TallMargin = 16;

    /// <summary>Where the couple sits beside a tall panel.</summary>
    public const float CoupleX = -300;

    /// <summary>From the middle between them to the foot of a picture that stands on the desk.</summary>
    public static readonly Vector2 OnDesk = new(24, -228);

    public static SceneObject Make(string name, float x, float y, float width, float height, out SceneObject panel)
    {
        var root = new SceneObject(name);
        InterfaceRect.For(root).Fill();
        // Through it the couple can be touched.
        root.Add<Image>(static i => (i.Color, i.CatchesTouches) = (Ui.Plum.WithAlpha(0), false));
        panel = Ui.Card(Ui.Group(root, "Sliding"), "panel-cream", x, y, width, height).Object;
        return root;
    }

    public static SceneObject MakeTall(string name, out SceneObject panel)
    {
        var root = Make(name, -TallMargin - TallWidth / 2, -4, TallWidth, TallHeight, out panel);
        panel.Pin(1, 0.5f);
        return root;
    }

    /// <summary>The wish and the green button lie where each preparation has room for them; the way back lies where the meeting has its own.</summary>
    public static void Finish(SlidingView view, SceneObject panel, Vector2 wish, Vector2 ok) => Finish(view, panel, panel, wish, ok);

    /// <summary>The wish hangs over the couple, which sits beside the panel.</summary>
    public static void FinishTall(SlidingView view, SceneObject panel, Vector2 ok)
    {
        view.isBesideCouple = true;
        Finish(view, panel, panel.Parent!, new Vector2(CoupleX, 326), ok);
    }

    /// <summary>Its place is that of its foot, where it throws a shadow.</summary>
    public static void Stand(SceneObject picture)
    {
        var rect = picture.Rect!;
        rect.Pivot = new Vector2(0.5f, 0);
        Ui.Picture(picture, "shadow", 0, 2.5f - rect.Size.Y / 2, rect.Size.X + 28, 30);
    }

    private static void Finish(SlidingView view, SceneObject panel, SceneObject wisher, Vector2 wish, Vector2 ok)
    {
        view.m_ScaleRoot = panel.Parent!;
        view.m_TaskTip = TaskTipControl.Create(wisher, wish);
        view.m_ButtonOK = Ui.Done(panel, "", ok.X, ok.Y, 126).WithId(LumoUIButtonID.Wedding_Popup_OK);
        view.nextTask = NextBadge.On(view.m_ButtonOK, null, new(0.73f, -0.1f), 0.62f);
        view.back = Ui.Place(view.Object, "Way back", 74, -74, 96, 96).Pin(0, 1);
        Ui.Round(view.back, "", "round-sky", "back", 0, 0, 96).WithId(LumoUIButtonID.Wedding_Popup_Close);
    }
}
