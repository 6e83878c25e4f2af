using System.Numerics;
using Engine;

namespace Lumora.App;

/// <summary>
/// Covers the title picture while the player's save can't be read: the album is locked, and the dots say that the game is waiting. It
/// goes by itself when the save is free.
/// </summary>
public sealed class SaveOutOfReach : Component
{
    private const int Dots = 3;
    private const float DotsPerSecond = 2, Sway = 4;

    [Setting] public SceneObject album = null!;
    [Setting] public SceneObject dots = null!;

    public override void OnFrame()
    {
        var time = (float)Time.RealNow;
        album.Transform.LocalEuler = new Vector3(0, 0, Sway * MathF.Sin(time * 1.6f));
        for (var i = 0; i < dots.ChildCount; i++)
        {
            // One after another, then a pause of one dot.
            var turn = (time * DotsPerSecond - i) % (Dots + 1);
            var swell = turn is > 0 and < 1 ? MathF.Sin(turn * MathF.PI) : 0;
            dots.Child(i).Transform.LocalScale = new Vector3(0.7f + 0.5f * swell);
        }
    }

    public static SceneObject Make()
    {
        var root = new SceneObject("Save out of reach");
        root.Add<Canvas>(static c => c.Order = 1);
        // It also covers the bar of the start, which stands still.
        Parts.Picture(root, "Card", "panel-cream", new Vector2(0, -15), new Vector2(560, 500)).CatchesTouches = true;
        var album = Parts.Place(root, "Album", new Vector2(0, 40), new Vector2(230));
        Parts.Picture(album, "Picture", "sticker-album", Vector2.Zero, new Vector2(230));
        Parts.Picture(album, "Badge", "round-sky", new Vector2(82, -70), new Vector2(104));
        Parts.Picture(album, "Lock", "lock", new Vector2(82, -68), new Vector2(60));
        var dots = Parts.Place(root, "Dots", new Vector2(0, -140), new Vector2(200, 40));
        for (var i = 0; i < Dots; i++) Parts.Picture(dots, "Dot", "badge-pink", new Vector2((i - 1) * 52, 0), new Vector2(34));
        root.Add<SaveOutOfReach>(s => (s.album, s.dots) = (album, dots));
        return root;
    }
}
