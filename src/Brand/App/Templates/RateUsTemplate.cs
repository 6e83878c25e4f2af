/*
 * Assembles the rating modal: ModalParts supplies the root and the panel, the pieces go onto the
 * panel, and RateUsView on the root gets the toggle and the three buttons last, once they exist.
 */
using System.Numerics;
using Engine;
using Zelvora.Platform;

namespace Lumora.App;

/// <summary>The framework's question for a rating: stars, two buttons, and a switch for "never again".</summary>
internal static class RateUsTemplate
{
    public static SceneObject Make()
    {
        var root = ModalParts.MakeRoot("RateUsModal", new Vector2(640, 440));
        // The open and close clips scale the root's first child, so what is placed on this panel
        // moves with it.
        var panel = root.Child(0);
        Parts.Picture(panel, "Stars", "ask/stars", new Vector2(0, 70), new Vector2(300, 240));
        var rate = ModalParts.AddRound(panel, "Rate", "round-mint", "star", new Vector2(90, -130), 130);
        var later = ModalParts.AddRound(panel, "Later", "round-sky", "back", new Vector2(-90, -130), 130);
        var close = ModalParts.AddClose(panel);
        var face = Parts.Picture(panel, "Never", "round-lilac", new Vector2(250, -150), new Vector2(80));
        face.CatchesTouches = true;
        Parts.Picture(face.Object, "Sign", "sound-off", new Vector2(0, 2), new Vector2(48));
        // At 26 from the centre, the 40-wide tick reaches 46, just over the edge of the 80-wide
        // face.
        var mark = Parts.Picture(face.Object, "Mark", "tick", new Vector2(26), new Vector2(40)).Object;
        var never = face.Object.Add<Toggle>(t => t.Mark = mark);
        root.Add<RateUsView>(v => (v.NeverShowToggle, v.closeButton, v.laterButton, v.rateButton) = (never, close, later, rate));
        return root;
    }
}
