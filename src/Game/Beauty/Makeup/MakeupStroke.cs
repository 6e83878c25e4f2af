using System.Numerics;
using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.App;
using Lumora.Content;

namespace Game.Beauty;

/// <summary>
/// A brush that brings new make-up to a face: the colour follows it with a soft edge, the eyes follow it, too, and the head leans into it.
/// It only shows what is true already, so it may end at any moment.
/// </summary>
internal sealed class MakeupStroke : Component
{
    private const float Seconds = 0.9f, Lean = 3;

    /// <summary>In metres, before the face: on the brush itself they would squint.</summary>
    private const float GazeDistance = 0.3f;

    /// <summary>Above the head's bone.</summary>
    private const float EyeHeight = 0.141f;

    /// <summary>For the eyelids and lips that it can't reach exactly: small strokes up and down.</summary>
    private const float Wobble = 0.004f;

    private static readonly Dictionary<GameMakeupCategory, Tool> Tools = new()
    {
        [GameMakeupCategory.Lipstick] = new("lipstick", 0.088f, new(-0.035f, 0.066f, 0.115f), new(0.035f, 0.066f, 0.115f), GameAudioId.makeup_lipstick),
        [GameMakeupCategory.Eyelash] = new("brush", 0.204f, new(0.025f, 0.125f, 0.118f), new(0.08f, 0.13f, 0.09f), GameAudioId.makeup_lashes, IsPair: true, ShutsEyes: true),
        [GameMakeupCategory.Eyebrow] = new("brush", 0.204f, new(0.02f, 0.2f, 0.12f), new(0.085f, 0.2f, 0.09f), IsPair: true),
        [GameMakeupCategory.Beard] = new("brush", 0.204f, new(-0.07f, 0.03f, 0.09f), new(0.07f, 0.03f, 0.09f)),
        [GameMakeupCategory.Moustache] = new("brush", 0.204f, new(-0.045f, 0.09f, 0.13f), new(0.045f, 0.09f, 0.13f)),
    };

    /// <summary>Of the lipsticks, as they are on lips.</summary>
    private static readonly Color[] LipColors =
        [.. ((string[])["#C7666B", "#ED5C80", "#DB1F2E", "#FF732E", "#AD336B", "#E8219E", "#FFADC7", "#6E0F26", "#8F4DC2"]).Select(Color.Hex)];

    private LumoRoleEntity _person = null!;
    private Transform? _head;
    private Tool? _tool;
    private ColorChange? _change;
    private SceneObject[] _brushes = [];
    private float _time;

    /// <summary>What brings the make-up, and its way over the face, seen from the head's bone.</summary>
    /// <param name="Model">In "rooms/props/"; its tip is up.</param>
    /// <param name="Length">From end to tip.</param>
    /// <param name="From">Where it begins.</param>
    /// <param name="To">Where it ends.</param>
    /// <param name="Sound">Heard while it is at work.</param>
    /// <param name="IsPair">One for each side of the face.</param>
    /// <param name="ShutsEyes">It would go into open ones.</param>
    private sealed record Tool(string Model, float Length, Vector3 From, Vector3 To, string Sound = GameAudioId.makeup_brush, bool IsPair = false, bool ShutsEyes = false);

    /// <param name="person">Whose face it is.</param>
    /// <param name="item">Tells the place, the brush and its colour.</param>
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
        stroke.Begin(person, Tools.GetValueOrDefault(category));
        if (category == GameMakeupCategory.Lipstick && item.index > 0) stroke.GiveTip(LipColors[item.index - 1]);
    }

    private static (LumoRoleRendererID Part, string Property) PictureOf(GameMakeupCategory category) => category switch
    {
        GameMakeupCategory.Lipstick => (LumoRoleRendererID.Head, "_LayerTex1"),
        GameMakeupCategory.Eyelash => (LumoRoleRendererID.Eyelash, Material.MainTexture),
        GameMakeupCategory.Eyebrow => (LumoRoleRendererID.EyeBrow, Material.MainTexture),
        GameMakeupCategory.Eyecolor => (LumoRoleRendererID.EyeBall, Material.MainTexture),
        _ => (LumoRoleRendererID.None, ""),
    };

    private void Begin(LumoRoleEntity person, Tool? tool)
    {
        (_person, _head, _tool, _time, Enabled) = (person, person.Body.GetBone(LumoRoleBoneID.Head), tool, 0, true);
        if (tool is not null && _head is not null)
        {
            _brushes = [.. Enumerable.Range(0, tool.IsPair ? 2 : 1).Select(_ => LumoLoad.Instantiate("rooms/props/" + tool.Model, _head.Object)!)];
            LumoAudio.PlaySound(tool.Sound);
        }
        if (Get<Eyelids>() is { } lids) lids.StaysShut = tool?.ShutsEyes == true;
        Show(0);
    }

    private void GiveTip(Color color)
    {
        foreach (var stick in _brushes) LumoLoad.Instantiate("rooms/props/lipstick_tip", stick)!.GetInChildren<Renderer>()!.Color = color;
    }

    public override void OnFrame()
    {
        _time += Time.Delta;
        if (_time < Seconds) Show(_time / Seconds);
        else End();
    }

    private void Show(float share)
    {
        _change?.Show(share);
        if (_tool is null || _head is null) return;
        // The face bulges in the middle.
        var (up, forward) = (Wobble * MathF.Sin(share * MathF.Tau * 3), 0.012f * MathF.Sin(share * MathF.PI));
        var tip = Vector3.Lerp(_tool.From, _tool.To, share) + new Vector3(0, up, forward);
        var side = new Vector3(1);
        foreach (var brush in _brushes)
        {
            // From below, and a pair from both sides.
            var turn = Quaternion.CreateFromYawPitchRoll(0, -1.15f, (_tool.IsPair ? 0.7f : -0.5f) * side.X);
            (brush.Transform.LocalRotation, brush.Transform.LocalPosition) = (turn, tip * side - Vector3.Transform(Vector3.UnitY * _tool.Length, turn));
            side.X = -1;
        }
        var gaze = _person.Object.GetOrAdd<Gaze>();
        // Behind closed lids eyes rest.
        var aim = _tool.ShutsEyes ? tip with { X = 0, Y = EyeHeight } : tip;
        (gaze.Target, gaze.Lean) = (_head.ToWorld(aim + Vector3.UnitZ * GazeDistance), _tool.IsPair ? 0 : Lean);
    }

    /// <summary>At once: nothing of the stroke is left but the make-up.</summary>
    private void End()
    {
        _change?.End();
        _change = null;
        foreach (var brush in _brushes) SceneObject.Destroy(brush);
        _brushes = [];
        if (Get<Gaze>() is { } gaze) (gaze.Target, gaze.Lean) = (null, 0);
        if (Get<Eyelids>() is { } lids) lids.StaysShut = false;
        Enabled = false;
    }

    /// <summary>Given back in the middle of it.</summary>
    public override void OnDestroyed() => _change?.End();
}
