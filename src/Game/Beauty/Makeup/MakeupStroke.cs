using System.Numerics;
using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.App;
using Lumora.Content;

namespace Game.Beauty;

/// <summary>
/// A tool that brings new make-up to a face: the colour follows it with a soft edge, the eyes follow it, too, and the head leans into it.
/// It only shows what is true already, so it may end at any moment.
/// </summary>
internal sealed class MakeupStroke : Component
{
    /// <summary>Coming, at work, going.</summary>
    private const float Arrival = 0.2f, Work = 0.85f, Leave = 0.18f;

    /// <summary>From how far off it comes, in metres.</summary>
    private const float Approach = 0.06f;

    /// <summary>Share of the way around the head that the hand turns with it.</summary>
    private const float Around = 0.6f;

    private const float Lean = 3;

    /// <summary>Small ones, while it is at work.</summary>
    private const int Strokes = 3;

    /// <summary>In metres, before the face: on the tool itself they would squint.</summary>
    private const float GazeDistance = 0.3f;

    /// <summary>Above the head's bone; and how much higher the chin comes up to, towards two tools at once.</summary>
    private const float EyeHeight = 0.141f, ChinUp = 0.06f;

    private LumoRoleEntity _person = null!;
    private Transform? _head;
    private MakeupTool? _tool;
    private MakeupPath? _path;
    private ColorChange? _change;

    /// <summary>Each turns around its tip.</summary>
    private SceneObject[] _tools = [];
    private float _time;

    /// <param name="person">Whose face it is.</param>
    /// <param name="item">Tells the place, the tool and its colour.</param>
    /// <param name="apply">Puts the make-up on.</param>
    public static void Paint(LumoRoleEntity person, MakeupRoleItemData item, Action apply)
    {
        var category = item.category;
        var stroke = person.Object.GetOrAdd<MakeupStroke>();
        stroke.End();
        var (part, property) = PictureOf(category);
        var material = person.Body.GetRenderer(part)?.Material;
        var before = material?.GetTexture(property);
        apply();
        if (material?.GetTexture(property) is { } after && before is not null && before != after && before.Size == after.Size)
            stroke._change = new ColorChange(material, property, before, after, isRound: category == GameMakeupCategory.Eyecolor);
        stroke.Begin(person, MakeupTool.For(item), PartOf(person, category));
        if (stroke._tool?.ColorOf(item) is { } color) stroke.GiveTips(color);
    }

    private static (LumoRoleRendererID Part, string Property) PictureOf(GameMakeupCategory category) => category switch
    {
        GameMakeupCategory.Lipstick => (LumoRoleRendererID.Head, "_LayerTex1"),
        GameMakeupCategory.Eyelash => (LumoRoleRendererID.Eyelash, Material.MainTexture),
        GameMakeupCategory.Eyebrow => (LumoRoleRendererID.EyeBrow, Material.MainTexture),
        GameMakeupCategory.Eyecolor => (LumoRoleRendererID.EyeBall, Material.MainTexture),
        _ => (LumoRoleRendererID.None, ""),
    };

    /// <summary>What the tool goes along; none for lips, and where whiskers came off.</summary>
    private static SkinnedRenderer? PartOf(LumoRoleEntity person, GameMakeupCategory category) => category switch
    {
        GameMakeupCategory.Eyelash or GameMakeupCategory.Eyebrow => person.Body.GetRenderer(PictureOf(category).Part),
        GameMakeupCategory.Beard => Worn(person, "beards"),
        GameMakeupCategory.Moustache => Worn(person, "moustache"),
        _ => null,
    };

    private static SkinnedRenderer? Worn(LumoRoleEntity person, string whiskers) =>
        person.Dress.GetDressItemsByCategory(whiskers).FirstOrDefault()?.ItemRenderers.FirstOrDefault();

    private void Begin(LumoRoleEntity person, MakeupTool? tool, SkinnedRenderer? part)
    {
        (_person, _head, _tool, _time, Enabled) = (person, person.Body.GetBone(LumoRoleBoneID.Head), tool, tool is null ? Arrival : 0, true);
        if (tool is not null && _head is not null)
        {
            _path = part is null ? null : new MakeupPath(part, _head, tool);
            _tools = [.. Enumerable.Range(0, tool.IsPair || _path?.IsPair == true ? 2 : 1).Select(_ => MakeTool(tool, _head.Object))];
            LumoAudio.PlaySound(tool.Sound);
        }
        Show();
    }

    private static SceneObject MakeTool(MakeupTool tool, SceneObject head)
    {
        var tip = new SceneObject("Tip", head) { Layer = head.Layer };
        LumoLoad.Instantiate("rooms/props/" + tool.Model, tip)!.Transform.LocalPosition = new Vector3(0, -tool.Length, 0);
        return tip;
    }

    private void GiveTips(Color color)
    {
        foreach (var tool in _tools) LumoLoad.Instantiate($"rooms/props/{_tool!.Model}_tip", tool.Transform.Child(0).Object)!.GetInChildren<Renderer>()!.Color = color;
    }

    /// <summary>Where clips and closed lids have put the face.</summary>
    public override void OnAfterFrame()
    {
        _time += Time.Delta;
        if (_time < Arrival + Work + Leave) Show();
        else End();
    }

    private void Show()
    {
        var share = Easing.Of(Ease.InOutSine, Math.Clamp((_time - Arrival) / Work, 0, 1));
        if (share < 1) _change?.Show(share);
        else EndChange();
        if (_tool is null || _head is null) return;
        if (Get<Eyelids>() is { } lids) lids.StaysShut = _tool.ShutsEyes && _time < Arrival + Work;
        // It grows out of nothing on its way to the face.
        var near = Easing.Of(Ease.OutCubic, Math.Clamp(MathF.Min(_time / Arrival, (Arrival + Work + Leave - _time) / Leave), 0, 1));
        var (sin, cos) = MathF.SinCos(share * MathF.Tau * Strokes);
        var stroke = new Vector3(0, _tool.Above + _tool.Stroke * sin, MathF.Abs(_tool.Stroke) * MathF.Max(0, -cos));
        for (var i = 0; i < _tools.Length; i++)
        {
            var (tool, isRight) = (_tools[i].Transform, i > 0);
            var place = PlaceAfter(share, isRight);
            var seen = _head.ToLocal(place);
            // However the head turns, nobody holds a tool through it. But the hand goes around the face, and a comb stays in the hair.
            var held = (_tool.IsPair ? _head : _person.Transform).Rotation * Quaternion.CreateFromAxisAngle(Vector3.UnitY, Around * MathF.Atan2(seen.X, seen.Z));
            if (_tool.IsAroundMouth) held *= Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MakeupPath.AroundMouth(seen));
            tool.Position = place + Vector3.Transform(_tool.Away(isRight) * (Approach * (1 - near)) + stroke, held);
            (tool.Rotation, tool.LocalScale) = (held * _tool.Turn(isRight), new Vector3(near * _tool.Size));
        }
        LookAt(_tools.Length > 1, _tools[0].Transform.LocalPosition);
    }

    private void LookAt(bool isPair, Vector3 tip)
    {
        var gaze = _person.Object.GetOrAdd<Gaze>();
        // Two at once are followed by nobody: the face comes up to them.
        var aim = isPair ? new Vector3(0, EyeHeight + ChinUp, tip.Z) : tip;
        (gaze.Target, gaze.Lean) = (_head!.ToWorld(aim + Vector3.UnitZ * GazeDistance), isPair ? 0 : Lean);
    }

    private Vector3 PlaceAfter(float share, bool isRight)
    {
        if (_path is { IsThere: true }) return _path.At(float.Lerp(_tool!.Margin, _tool.End, share), isRight);
        // The face bulges in the middle.
        var place = Vector3.Lerp(_tool!.From, _tool.To, share) + new Vector3(0, -_tool.Sag, 0.012f) * MathF.Sin(share * MathF.PI);
        return _head!.ToWorld(isRight ? place with { X = -place.X } : place);
    }

    /// <summary>At once: nothing of the stroke is left but the make-up.</summary>
    private void End()
    {
        EndChange();
        foreach (var tool in _tools) SceneObject.Destroy(tool);
        _tools = [];
        if (Get<Gaze>() is { } gaze) (gaze.Target, gaze.Lean) = (null, 0);
        if (Get<Eyelids>() is { } lids) lids.StaysShut = false;
        Enabled = false;
    }

    private void EndChange()
    {
        _change?.End();
        _change = null;
    }

    /// <summary>Given back in the middle of it.</summary>
    public override void OnDestroyed() => EndChange();
}
