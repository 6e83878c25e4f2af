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

    /// <summary>How far the brush is before the picture's edge when it begins, and behind the other one when it ends.</summary>
    private const float Margin = 0.1f;

    private LumoRoleEntity _person = null!;
    private ColorChange? _change;
    private SceneObject[] _brushes = [];
    private Vector3 _from, _to;
    private float _time;

    /// <param name="person">Whose face it is.</param>
    /// <param name="category">Tells the place and the brush.</param>
    /// <param name="apply">Puts the make-up on.</param>
    public static void Paint(LumoRoleEntity person, GameMakeupCategory category, Action apply)
    {
        var stroke = person.Object.GetOrAdd<MakeupStroke>();
        stroke._person = person;
        stroke.End();
        var (part, property) = category switch
        {
            GameMakeupCategory.Lipstick => (LumoRoleRendererID.Head, "_LayerTex1"),
            GameMakeupCategory.Eyelash => (LumoRoleRendererID.Eyelash, Material.MainTexture),
            GameMakeupCategory.Eyebrow => (LumoRoleRendererID.EyeBrow, Material.MainTexture),
            GameMakeupCategory.Eyecolor => (LumoRoleRendererID.EyeBall, Material.MainTexture),
            _ => (LumoRoleRendererID.None, ""),
        };
        var material = person.Body.GetRenderer(part)?.Material;
        var before = material?.GetTexture(property);
        apply();
        stroke.Begin(category);
        if (material?.GetTexture(property) is { } after && before is not null && before != after && before.Size == after.Size)
            stroke._change = new ColorChange(material, property, before, after, isRound: category == GameMakeupCategory.Eyecolor);
        stroke.Show(0);
    }

    private void Begin(GameMakeupCategory category)
    {
        (_time, Enabled) = (0, true);
        if (_person.Body.GetBone(LumoRoleBoneID.Head) is not { } head) return;
        var (model, from, to, isPair) = category switch
        {
            GameMakeupCategory.Lipstick => ("lipstick", new Vector3(-0.035f, 0.068f, 0.115f), new Vector3(0.035f, 0.068f, 0.115f), false),
            GameMakeupCategory.Eyelash => ("brush", new Vector3(0.02f, 0.16f, 0.11f), new Vector3(0.075f, 0.16f, 0.09f), true),
            GameMakeupCategory.Eyebrow => ("brush", new Vector3(0.02f, 0.2f, 0.115f), new Vector3(0.08f, 0.2f, 0.09f), true),
            GameMakeupCategory.Beard => ("brush", new Vector3(-0.06f, 0.03f, 0.1f), new Vector3(0.06f, 0.03f, 0.1f), false),
            GameMakeupCategory.Moustache => ("brush", new Vector3(-0.04f, 0.09f, 0.13f), new Vector3(0.04f, 0.09f, 0.13f), false),
            _ => ("", default, default, false),
        };
        if (model.Length == 0) return;
        (_from, _to) = (from, to);
        _brushes = [.. Enumerable.Range(0, isPair ? 2 : 1).Select(_ => LumoLoad.Instantiate("rooms/props/" + model, head.Object)!)];
        LumoAudio.PlaySound("sound_effect/spa_02_maskbrush");
    }

    public override void OnFrame()
    {
        _time += Time.Delta;
        if (_time < Seconds) Show(_time / Seconds);
        else End();
    }

    private void Show(float share)
    {
        _change?.Show(share * (1 + 2 * Margin) - Margin);
        if (_brushes.Length == 0) return;
        var at = Vector3.Lerp(_from, _to, share) + new Vector3(0, 0.004f * MathF.Sin(share * MathF.Tau * 3), 0.012f * MathF.Sin(share * MathF.PI));
        for (var i = 0; i < _brushes.Length; i++)
        {
            var side = i == 0 ? 1 : -1;
            var brush = _brushes[i].Transform;
            brush.LocalRotation = Quaternion.CreateFromYawPitchRoll(0, -1.15f, -0.5f * side);
            var tip = at * new Vector3(side, 1, 1);
            brush.LocalPosition = tip - Vector3.Transform(new Vector3(0, _brushes[i].Name.Contains("lip", StringComparison.Ordinal) ? 0.088f : 0.204f, 0), brush.LocalRotation);
        }
        var gaze = _person.Object.GetOrAdd<Gaze>();
        (gaze.Target, gaze.Lean) = (_brushes[0].Transform.Position, Lean);
    }

    /// <summary>At once: nothing of the stroke is left but the make-up.</summary>
    private void End()
    {
        _change?.End();
        _change = null;
        foreach (var brush in _brushes) SceneObject.Destroy(brush);
        _brushes = [];
        if (_person.Get<Gaze>() is { } gaze) (gaze.Target, gaze.Lean) = (null, 0);
        Enabled = false;
    }

    public override void OnDestroyed()
    {
        _change?.End();
        _change = null;
    }
}
