using System.Numerics;
using Engine;

namespace Game.Beauty;

/// <summary>Lets a piece of the interface lie on a face: it moves as the skin below it does.</summary>
internal sealed class FaceSticker : Component
{
    private SpaCharacterControl? _character;
    private Vector2 _point;

    /// <summary>Where that skin was, in the interface's world: a point of the screen is another place in a window of another size.</summary>
    private Vector3 _last;

    /// <summary>From now on it stays on that face, where it is.</summary>
    public static void Stick(SceneObject piece, SpaCharacterControl character)
    {
        var sticker = piece.GetOrAdd<FaceSticker>();
        sticker.Leave();
        if (!character.TryHit(InterfaceSpace.ToScreen(piece.Transform.Position), out var hit)) return;
        (sticker._character, sticker._point) = (character, hit.TexturePoint);
        sticker._last = InterfaceSpace.ToWorld(character.OnScreen(hit.TexturePoint)!.Value);
        character.Watcher.Settled += sticker.Follow;
    }

    public static void Loosen(SceneObject piece) => piece.Get<FaceSticker>()?.Leave();

    private void Leave()
    {
        if (_character is { } before) before.Watcher.Settled -= Follow;
        _character = null;
    }

    public override void OnDestroyed() => Leave();

    private void Follow()
    {
        if (_character!.OnScreen(_point) is not { } seen) return;
        var now = InterfaceSpace.ToWorld(seen);
        Transform.Position += now - _last;
        _last = now;
    }
}
