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
        [GameMakeupCategory.Eyelash] = new("brush", 0.194f, default, default, GameAudioId.makeup_lashes, ShutsEyes: true),
        [GameMakeupCategory.Eyebrow] = new("brush", 0.194f, default, default),
        [GameMakeupCategory.Beard] = new("brush", 0.194f, new(-0.045f, 0.042f, 0.09f), new(0.045f, 0.042f, 0.09f)),
        [GameMakeupCategory.Moustache] = new("brush", 0.194f, new(-0.035f, 0.09f, 0.105f), new(0.035f, 0.09f, 0.105f)),
    };

    /// <summary>Of the lipsticks, as they are on lips.</summary>
    private static readonly Color[] LipColors =
        [.. ((string[])["#C7666B", "#ED5C80", "#DB1F2E", "#FF732E", "#AD336B", "#E8219E", "#FFADC7", "#6E0F26", "#8F4DC2"]).Select(Color.Hex)];

    private LumoRoleEntity _person = null!;
    private Transform? _head;
    private Tool? _tool;
    private MakeupPath? _path;
    private ColorChange? _change;

    /// <summary>Each turns around its tip.</summary>
    private SceneObject[] _brushes = [];
    private float _time;

    /// <summary>What brings the make-up, and its way over bare skin, seen from the head's bone.</summary>
    /// <param name="Model">In "rooms/props/"; its tip is up.</param>
    /// <param name="Length">From its end to what touches the face: of a brush, that is not the tip.</param>
    /// <param name="From">Where it begins. Brows and lashes are always there to follow.</param>
    /// <param name="To">Where it ends.</param>
    /// <param name="Sound">Heard while it is at work.</param>
    /// <param name="ShutsEyes">It would go into open ones.</param>
    private sealed record Tool(string Model, float Length, Vector3 From, Vector3 To, string Sound = GameAudioId.makeup_brush, bool ShutsEyes = false);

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
        stroke.Begin(person, Tools.GetValueOrDefault(category), PartOf(person, category));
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

    /// <summary>What the brush goes along; none for lips, and where whiskers came off.</summary>
    private static SkinnedRenderer? PartOf(LumoRoleEntity person, GameMakeupCategory category) => category switch
    {
        GameMakeupCategory.Eyelash or GameMakeupCategory.Eyebrow => person.Body.GetRenderer(PictureOf(category).Part),
        GameMakeupCategory.Beard => Worn(person, "beards"),
        GameMakeupCategory.Moustache => Worn(person, "moustache"),
        _ => null,
    };

    private static SkinnedRenderer? Worn(LumoRoleEntity person, string whiskers) =>
        person.Dress.GetDressItemsByCategory(whiskers).FirstOrDefault()?.ItemRenderers.FirstOrDefault();

    private void Begin(LumoRoleEntity person, Tool? tool, SkinnedRenderer? part)
    {
        (_person, _head, _tool, _time, Enabled) = (person, person.Body.GetBone(LumoRoleBoneID.Head), tool, 0, true);
        if (tool is not null && _head is not null)
        {
            _path = part is null ? null : new MakeupPath(part, _head);
            _brushes = [.. Enumerable.Range(0, _path?.IsPair == true ? 2 : 1).Select(_ => MakeBrush(tool, _head.Object))];
            LumoAudio.PlaySound(tool.Sound);
        }
        if (Get<Eyelids>() is { } lids) lids.StaysShut = tool?.ShutsEyes == true;
        Show(0);
    }

    private static SceneObject MakeBrush(Tool tool, SceneObject head)
    {
        var tip = new SceneObject("Tip", head) { Layer = head.Layer };
        LumoLoad.Instantiate("rooms/props/" + tool.Model, tip)!.Transform.LocalPosition = new Vector3(0, -tool.Length, 0);
        return tip;
    }

    private void GiveTip(Color color)
    {
        foreach (var stick in _brushes) LumoLoad.Instantiate("rooms/props/lipstick_tip", stick.Transform.Child(0).Object)!.GetInChildren<Renderer>()!.Color = color;
    }

    /// <summary>Where clips and closed lids have put the face.</summary>
    public override void OnAfterFrame()
    {
        _time += Time.Delta;
        if (_time < Seconds) Show(_time / Seconds);
        else End();
    }

    private void Show(float share)
    {
        _change?.Show(share);
        if (_tool is null || _head is null) return;
        var wobble = new Vector3(0, Wobble * MathF.Sin(share * MathF.Tau * 3), 0);
        var isPair = _brushes.Length > 1;
        for (var i = 0; i < _brushes.Length; i++)
        {
            // From below, and a pair from both sides. However the head turns, nobody holds a brush through it.
            var turn = Quaternion.CreateFromYawPitchRoll(0, -1.15f, isPair ? 1.1f - 2.2f * i : -0.5f);
            var brush = _brushes[i].Transform;
            (brush.Position, brush.Rotation) = (PlaceAfter(share, isRight: i > 0) + _head.ToWorld(wobble) - _head.Position, _person.Transform.Rotation * turn);
        }
        var gaze = _person.Object.GetOrAdd<Gaze>();
        var tip = _brushes[0].Transform.LocalPosition;
        // Two at once are followed by nobody, and behind closed lids eyes rest.
        var aim = isPair ? tip with { X = 0, Y = _tool.ShutsEyes ? EyeHeight : tip.Y } : tip;
        (gaze.Target, gaze.Lean) = (_head.ToWorld(aim + Vector3.UnitZ * GazeDistance), isPair ? 0 : Lean);
    }

    private Vector3 PlaceAfter(float share, bool isRight)
    {
        if (_path is { IsThere: true }) return _path.At(share, isRight);
        // The face bulges in the middle.
        return _head!.ToWorld(Vector3.Lerp(_tool!.From, _tool.To, share) + new Vector3(0, 0, 0.012f * MathF.Sin(share * MathF.PI)));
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
