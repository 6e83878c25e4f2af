using System.Numerics;
using Engine;
using Game.Stage;
using Lumora.App;
using Lumora.Kit;

namespace Game.Hub;

/// <summary>What all preparations have in common: a dimmed office, a paper that slides up, and the same buttons.</summary>
internal static class PreparationPanel
{
    public static SceneObject Make(string name, float width, float height, out SceneObject panel)
    {
        var root = new SceneObject(name);
        InterfaceRect.For(root).Fill();
        root.Add<Image>(static i => i.Color = Ui.Plum.WithAlpha(0));
        panel = Ui.Card(Ui.Group(root, "Sliding"), "panel-cream", 0, -4, width, height).Object;
        return root;
    }

    /// <summary>The wish and the green button lie where each preparation has room for them.</summary>
    public static void Finish(SlidingView view, SceneObject panel, Vector2 wish, Vector2 ok)
    {
        // The corner button stands out of the paper, but never out of the screen.
        var corner = Vector2.Min(panel.Rect!.Size / 2 - new Vector2(24, 6), new Vector2(464, 334));
        view.m_ScaleRoot = panel.Parent!;
        view.m_TaskTip = TaskTipControl.Create(panel, wish);
        view.m_ButtonOK = Ui.Round<GameUIScaleButton>(panel, "", "round-mint", "ok", ok.X, ok.Y, 136).WithId(LumoUIButtonID.Wedding_Popup_OK);
        Ui.Round(panel, "", "round-sky", "close", corner.X, corner.Y, 92).WithId(LumoUIButtonID.Wedding_Popup_Close);
    }
}
