using System.Numerics;
using Engine;
using Lumora.Content;

namespace Game.Stage;

/// <summary>
/// Lids are closed by a turn that doesn't quite fit the eyes' corners. What would still be seen there of a white ball gets the colour of the
/// lashes, so that the line of a closed eye goes on to its end.
/// </summary>
public sealed class Eyelids : Component
{
    /// <summary>Degrees: from the first an eye counts as closed, at the second it is.</summary>
    private const float Closing = 33, Closed = 39;

    private static readonly Color Lashes = Color.Hex("#5A3C3C");

    private Transform? _head, _left, _right;
    private Color _openLine;

    /// <summary>How far the person's left and right eye are closed, from 0 to 1.</summary>
    public Vector2 Shut { get; private set; }

    public override void OnAfterFrame()
    {
        if (!FindBones()) return;
        var (before, now) = (Shut, new Vector2(ShutBy(_left!), ShutBy(_right!)));
        if (now == Vector2.Zero && before == Vector2.Zero) return;
        Shut = now;
        var body = Get<LumoRoleEntity>()!.Body;
        if (body.GetRenderer(LumoRoleRendererID.EyeBall)?.Material is { } balls)
        {
            var across = Vector3.Normalize(_left!.Position - _right!.Position);
            balls.SetVector("_Across", new Vector4(across, -Vector3.Dot(across, _head!.Position)));
            balls.SetVector("_Closed", new Vector4(now, 0, 0));
        }
        // The moist edges of both eyes are one thing.
        var (lineBefore, line) = (Math.Min(before.X, before.Y), Math.Min(now.X, now.Y));
        if (line == lineBefore || body.GetRenderer(LumoRoleRendererID.EyeLine) is not { } lines) return;
        if (lineBefore == 0) _openLine = lines.Color;
        lines.Color = Color.Lerp(_openLine, Lashes, line);
    }

    /// <summary>At once, for a picture that is taken before the next frame; a clip closes them again.</summary>
    public void Open()
    {
        if (!FindBones()) return;
        _left!.TakeRest();
        _right!.TakeRest();
        OnAfterFrame();
    }

    /// <summary>Skeletons come and go with what a person is.</summary>
    private bool FindBones()
    {
        if (_left is { Object.IsDestroyed: false }) return true;
        if (Object.FindBelow("Lid_Left") is not { } left || Object.FindBelow("Lid_Right") is not { } right) return false;
        (_left, _right, _head) = (left.Transform, right.Transform, left.Parent!.Transform);
        return true;
    }

    /// <summary>An open lid is not turned.</summary>
    private static float ShutBy(Transform lid)
    {
        var degrees = float.RadiansToDegrees(2 * MathF.Acos(Math.Min(1, MathF.Abs(lid.LocalRotation.W))));
        return Math.Clamp((degrees - Closing) / (Closed - Closing), 0, 1);
    }
}
