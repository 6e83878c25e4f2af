using Engine;
using Lumora.Content;

namespace Game.Stage;

/// <summary>
/// Lids are closed by a turn that doesn't quite fit the eyes' corners. What would still be seen there of a white ball gets the colour of the
/// lashes, so that the line of a closed eye goes on to its end.
/// </summary>
public sealed class Eyelids : Component
{
    /// <summary>Degrees: from the first the eyes count as closed, at the second they are.</summary>
    private const float Closing = 33, Closed = 39;

    private static readonly LumoRoleRendererID[] Seen = [LumoRoleRendererID.EyeBall, LumoRoleRendererID.EyeLine];

    private static readonly Color Lashes = Color.Hex("#5A3C3C");

    private readonly Color[] _open = new Color[Seen.Length];
    private Transform? _left, _right;
    private float _shown;

    public override void OnAfterFrame()
    {
        if (!FindBones()) return;
        var share = Math.Clamp((Math.Min(Turn(_left!), Turn(_right!)) - Closing) / (Closed - Closing), 0, 1);
        if (share == _shown) return;
        var body = Get<LumoRoleEntity>()!.Body;
        for (var i = 0; i < Seen.Length; i++)
        {
            if (body.GetRenderer(Seen[i]) is not { } part) continue;
            if (_shown == 0) _open[i] = part.Color;
            part.Color = Color.Lerp(_open[i], Lashes, share);
        }
        _shown = share;
    }

    /// <summary>Skeletons come and go with what a person is.</summary>
    private bool FindBones()
    {
        if (_left is { Object.IsDestroyed: false }) return true;
        (_left, _right) = (Object.FindBelow("Lid_Left")?.Transform, Object.FindBelow("Lid_Right")?.Transform);
        return _left is not null && _right is not null;
    }

    /// <summary>An open lid is not turned.</summary>
    private static float Turn(Transform lid) => float.RadiansToDegrees(2 * MathF.Acos(Math.Min(1, MathF.Abs(lid.LocalRotation.W))));
}
