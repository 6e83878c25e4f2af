using System.Numerics;
using Engine;
using Lumora.App;
using Zelvora.Contexts;

namespace Lumora.Kit;

public static partial class Ui
{
    /// <summary>
    /// A pop-up's template: the room behind it dims, a paper panel with a ribbon grows in, the round button on its corner closes it.
    /// Register it under its key; <see cref="LumoMainController.ShowPopup(string, IModalMaskType, LumoAudioID)"/> opens it.
    /// </summary>
    /// <param name="titleKey">Of the string table; empty for no ribbon.</param>
    /// <param name="fill">Gets the pop-up and its panel, and hangs the content below that.</param>
    /// <param name="isClosable">Without the round button the content has to close it.</param>
    public static SceneObject Popup<T>(string key, float width, float height, string titleKey, Action<T, SceneObject> fill, bool isClosable = true)
        where T : LumoGenericPopupBase, new()
    {
        var root = new SceneObject(key);
        InterfaceRect.For(root).Fill();
        root.Add<Image>(static i => i.Color = Plum.WithAlpha(0.35f));
        root.Add<AppModalView>();
        var content = Group(root, "Content");
        // The ribbon stands out above the paper, so both together are centred.
        var panel = Card(content, "panel-cream", 0, titleKey.Length > 0 ? -20 : 0, width, height).Object;
        if (titleKey.Length > 0) Ribbon(panel, titleKey, 0, height / 2 + 6, Math.Min(width - 150, 420));
        if (isClosable) Round(panel, "", "round-sky", "close", width / 2 - 14, height / 2 - 14, 96).WithId(LumoUIButtonID.Popup_Close);
        root.Add<T>(popup =>
        {
            (popup.m_PopupKey, popup.m_ScaleParent) = (key, content);
            fill(popup, panel);
        });
        return root;
    }

    /// <summary>What scrolls in a window comes and goes softly: its paper's colour lies over the sides, whole for the first part and then fading.</summary>
    public static void FadeSides(SceneObject window, Color paper, Vector2 left, Vector2 right)
    {
        FadeEdge(window, paper, Vector2.UnitX, 0, left);
        FadeEdge(window, paper, Vector2.UnitX, 1, right);
    }

    /// <param name="axis">On which the window scrolls.</param>
    /// <param name="depth">How far the colour is whole, and then how far it fades.</param>
    private static void FadeEdge(SceneObject window, Color paper, Vector2 axis, int end, Vector2 depth)
    {
        var cover = Group(window, "Fading edge");
        // Its other edges fade outside the window's mask.
        var fading = depth.Y;
        var (inwards, beyond) = (axis * (depth.X + fading / 2) + (Vector2.One - axis) * fading, new Vector2(fading));
        var rect = InterfaceRect.For(cover);
        (rect.AnchorMin, rect.AnchorMax) = (axis * end, axis * end + Vector2.One - axis);
        rect.SetOffsets(end == 0 ? -beyond : -inwards, end == 0 ? inwards : beyond);
        cover.Add<TextureImage>(i => (i.Color, i.SoftEdge, i.CatchesTouches) = (paper, fading, false));
    }

    /// <summary>A title on a ribbon.</summary>
    public static Text Ribbon(SceneObject parent, string titleKey, float x, float y, float width)
    {
        var ribbon = Picture(parent, "ribbon", x, y, width, 84).Object;
        var title = Caption(ribbon, titleKey, 0, 8, width - 130, 56, 38);
        title.Color = Color.White;
        return title;
    }

    /// <summary>The green badge with a tick: done.</summary>
    public static SceneObject DoneMark(SceneObject parent, float x, float y, float size) => Picture(parent, "tick", x, y, size, size).Object;
}
