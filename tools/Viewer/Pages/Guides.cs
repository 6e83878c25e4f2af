/*
 * Shows each way of pointing on a card of its own. The recipe builds one card for each entry in
 * Ways, and when the pop-up has finished opening, each entry is run with its own guide manager at
 * the place of the card with the same number.
 */
using System.Numerics;
using Engine;
using Game.Stage;
using Lumora.App;
using Lumora.Kit;

namespace Viewer;

/// <summary>All ways to point at something, side by side: ./view Guides. The last card can be touched alone.</summary>
internal sealed class Guides : LumoGenericPopupBase
{
    private const string Template = "Guides";
    private const int Columns = 4;
    private const float Width = 220, Height = 250;

    /// <summary>
    /// The position in this list is the number of the card. Ways that move go from one Side left of
    /// the middle to one Side right of it.
    /// </summary>
    private static readonly Action<QVGuideManager, Vector3>[] Ways =
    [
        static (g, at) => g.ShowTip(at, GuideArrowType.Up),
        static (g, at) => g.ShowFinger(at - Side, at + Side, loop: true),
        static (g, at) => g.ShowHandClick(at, showCircle: true),
        static (g, at) => g.Drag.Play(at - Side, at + Side, loop: true),
        static (g, at) => g.ShowTouch(at),
        static (g, at) => g.ShowMirrorTouch(at),
        static (g, at) =>
        {
            // This form of ShowTip takes no place, so the position has to be set before it.
            g.SetTipPosition(at, GuideArrowType.Left);
            g.ShowTip(0);
        },
        static (g, at) => g.ShowTouchAnimation(at, new Vector2(Width, Height)),
    ];

    /// <summary>
    /// Card positions are in the world, so 60 units of the interface are scaled to match; worked
    /// out at each use, it follows the current scale.
    /// </summary>
    private static Vector3 Side => new(60 * InterfaceSpace.Scale, 0, 0);

    public static void Register() => Recipes.Register(Template, static () => Ui.Popup<Guides>(Template, 1000, 620, "", static (_, panel) =>
    {
        // Four columns at -345, -115, 115 and 345, and rows at 130 and -130: card 5 stands at
        // -115, -130.
        for (var i = 0; i < Ways.Length; i++)
            Ui.Button<LumoUINormalButton>(panel, $"Card {i}", "card-sky", (i % Columns - 1.5f) * (Width + 10), 130 - i / Columns * (Height + 10), Width, Height);
    }));

    protected override void OnShowFinished()
    {
        // Not earlier, because the places are read once and the cards still move while the pop-up
        // grows. A manager for each card keeps the guides from replacing one another.
        for (var i = 0; i < Ways.Length; i++) Ways[i](QVGuideManager.Create(m_ScaleParent), m_ScaleParent.FindBelow($"Card {i}")!.Transform.Position);
    }
}
