using System.Numerics;
using Engine;
using Lumora.Content;

namespace Game.Stage;

/// <summary>
/// Closed eyes are the same friendly arch, whichever clip or tool has closed them. Their turns don't quite fit the eyes' corners: what would still be
/// seen there of a white ball gets the colour of the lashes, so that the line of a closed eye goes on to its end, and beside the nose that of the skin.
/// Lashes are told, too. And no eye is half closed, in a blink or while one clip fades into another: that looks drunk, above all in a photograph.
/// </summary>
public sealed class Eyelids : Component
{
    /// <summary>Degrees of an eye's lids together: up to the first it looks down, from the second on it counts as closed, at the third it is.</summary>
    private const float Lowered = 15, Closing = 33, Closed = 39;

    /// <summary>Of the way that a clip lowers the lids of eyes that look down: lower ones would lie straight across the iris, and look stern.</summary>
    private const float Friendly = 0.8f;

    /// <summary>
    /// Clips close an eye with its upper lid alone, this far, or half-way in a laugh. But a contented eye is an arch: so the lower one comes up to
    /// meet it. Heads are made for lids that meet there.
    /// </summary>
    private const float ClosedTurn = 45.6f, UpperShare = 0.54f, LowerShare = 0.70f;
    private static readonly Vector3 ClosedShift = new(0, -0.0011f, 0.0072f);

    private Transform? _head, _jaw;
    private Eye? _left, _right;

    /// <summary>Closed whatever clips do: somebody is at work on them.</summary>
    public bool StaysShut
    {
        get;
        set
        {
            if (field && !value) Open();
            field = value;
        }
    }

    /// <summary>Cream on the face leaves the eyes free, open ones, too.</summary>
    public bool AreFreeOfCream { get; set; }

    /// <summary>They are seen on closed eyes, too; short ones aren't.</summary>
    public bool HasLongLashes { get; set; }

    /// <summary>How far the person's left and right eye are closed, from 0 to 1.</summary>
    public Vector2 Shut { get; private set; }

    public override void OnAfterFrame()
    {
        if (!FindBones()) return;
        foreach (var eye in (ReadOnlySpan<Eye>)[_left!, _right!])
        {
            if (StaysShut) eye.Close();
            else eye.Settle();
            eye.Brow.Follow(eye.Shut > 0 && !StaysShut);
        }
        Show(new Vector2(_left!.Shut, _right!.Shut));
    }

    /// <summary>At once, for a picture that is taken before the next frame; a clip closes them again.</summary>
    public void Open()
    {
        if (!FindBones()) return;
        foreach (var eye in (ReadOnlySpan<Eye>)[_left!, _right!])
        {
            eye.Open();
            eye.Brow.Rise();
        }
        Show(Vector2.Zero);
    }

    /// <summary>Where the head is now: whoever turns it after the clip calls this, or skin's colour would reach into the eye that is open.</summary>
    /// <param name="raised">Of the way that a clip has lowered open lids, because it looks down and the eyes don't any more.</param>
    public void Follow(float raised)
    {
        if (!FindBones()) return;
        var more = Math.Max(0, (raised - Friendly) / (1 - Friendly));
        _left!.Raise(more);
        _right!.Raise(more);
        Show(Shut);
    }

    private void Show(Vector2 now)
    {
        Shut = now;
        var person = Get<LumoRoleEntity>()!;
        var body = person.Body;
        Teeth.Part(person.Dress, _jaw!);
        // Shaders measure faces in centimetres of their own, however large a stage makes people. In a mirror, one side of them is below zero.
        var size = MathF.Abs(_head!.WorldScale.X);
        var across = Vector3.Normalize(_left!.Place - _right!.Place) / size;
        var up = Direction(Vector3.UnitY) / size;
        var above = new Vector4(up, -Vector3.Dot(up, _left.Place));
        if (body.GetRenderer(LumoRoleRendererID.Head)?.Material is { } skin)
        {
            var tone = Complexion.ToneOf(skin);
            body.GetRenderer(LumoRoleRendererID.EyeBall)?.Material?.SetColor("_Skin", tone);
            body.GetRenderer(LumoRoleRendererID.EyeLine)?.Material?.SetColor("_Skin", tone);
            var ahead = Direction(Vector3.UnitZ) / size;
            if (HasLongLashes) skin.SetTexture("_Lashes", body.GetRenderer(LumoRoleRendererID.Eyelash)?.Material?.Texture);
            skin.SetVector("_Across", new Vector4(across, -Vector3.Dot(across, _head.Position)));
            skin.SetVector("_Up", above);
            skin.SetVector("_Ahead", new Vector4(ahead, -Vector3.Dot(ahead, _left.Place)));
            skin.SetVector("_Closed", new Vector4(now, AreFreeOfCream ? 1 : 0, 0));
        }
        foreach (var part in (ReadOnlySpan<LumoRoleRendererID>)[LumoRoleRendererID.EyeBall, LumoRoleRendererID.Eyelash, LumoRoleRendererID.EyeLine])
        {
            if (body.GetRenderer(part)?.Material is not { } material) continue;
            material.SetVector("_Across", new Vector4(across, -Vector3.Dot(across, _head.Position)));
            material.SetVector("_Closed", new Vector4(now, 0, 0));
            if (part == LumoRoleRendererID.EyeBall) material.SetVector("_Up", above);
        }
    }

    /// <summary>Of the head, in the world; a turn alone wouldn't tell it of a reflection.</summary>
    private Vector3 Direction(Vector3 own) => Vector3.Normalize(Vector3.TransformNormal(own, _head!.World));

    /// <summary>Skeletons come and go with what a person is.</summary>
    private bool FindBones()
    {
        if (_left is { IsDestroyed: false }) return true;
        if (Object.FindBelow("Lid_Left")?.Parent is not { } head) return false;
        (_head, _jaw, _left, _right) = (head.Transform, head.FindBelow("Jaw")!.Transform, new Eye(head, "Left"), new Eye(head, "Right"));
        return true;
    }

    private sealed class Eye(SceneObject head, string side)
    {
        private readonly Transform _upper = head.FindBelow($"Lid_{side}")!.Transform, _lower = head.FindBelow($"Lower_Lid_{side}")!.Transform;

        public Brow Brow { get; } = new(head.FindBelow($"Brow_{side}")!.Transform);

        /// <summary>Of the lower lid, if it was brought up here: clips that don't move it won't take it down.</summary>
        private Quaternion? _raised;

        public bool IsDestroyed => _upper.Object.IsDestroyed;

        public Vector3 Place => _upper.Position;

        public float Shut => Math.Clamp((Turned - Closing) / (Closed - Closing), 0, 1);

        /// <summary>The lower lid goes further than clips take both, and counts less: or it would keep an eye shut for long while clips change.</summary>
        private float Turned => TurnOf(_upper) + TurnOf(_lower) * (1 - UpperShare) / LowerShare;

        public void Open()
        {
            _upper.TakeRest();
            _lower.TakeRest();
            _raised = null;
        }

        public void Close()
        {
            Turn(_upper, UpperShare, 1);
            Turn(_lower, LowerShare, -1);
            _raised = _lower.LocalRotation;
        }

        private static void Turn(Transform lid, float share, int down)
        {
            lid.TakeRest();
            lid.LocalPosition += ClosedShift * new Vector3(1, down, 1) * UpperShare;
            lid.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitX, float.DegreesToRadians(ClosedTurn * share * down));
        }

        public void Raise(float share)
        {
            if (Turned > Lowered) return;
            var (place, turn) = (_upper.LocalPosition, _upper.LocalRotation);
            _upper.TakeRest();
            (_upper.LocalPosition, _upper.LocalRotation) = (Vector3.Lerp(place, _upper.LocalPosition, share), Quaternion.Slerp(turn, _upper.LocalRotation, share));
        }

        /// <summary>Whoever is half-way goes to the nearer end.</summary>
        public void Settle()
        {
            if (_lower.LocalRotation == _raised) _lower.TakeRest();
            _raised = null;
            var turned = Turned;
            if (turned <= Lowered)
            {
                Raise(Friendly);
            }
            else if (turned < Closed / 2)
            {
                Open();
            }
            else
            {
                Close();
            }
        }

        /// <summary>In degrees. An open lid is not turned.</summary>
        private static float TurnOf(Transform lid) => float.RadiansToDegrees(2 * MathF.Acos(Math.Min(1, MathF.Abs(lid.LocalRotation.W))));
    }
}
