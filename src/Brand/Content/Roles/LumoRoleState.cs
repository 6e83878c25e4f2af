using Engine;

namespace Lumora.Content;

/// <summary>
/// How somebody was when a scene borrowed them: place, parent and size, who moves them, which clothes show, and all that hung onto them.
/// What they wear and how they are made up is their own, and stays as the scene has left it.
/// </summary>
internal sealed class LumoRoleState
{
    /// <summary>Where cream and water are painted onto a face.</summary>
    private static readonly string[] Masks = ["_DetailTex1", "_DetailTex2"];

    private readonly LumoRoleEntity _person;
    private readonly HashSet<EngineObject> _parts = [];
    private readonly List<Action> _wayBack = [];

    /// <summary>What they were doing, for scenes that play each clip by hand.</summary>
    private readonly QVAnimationData? _clip;

    public LumoRoleState(LumoRoleEntity person)
    {
        _person = person;
        // The animator comes with the first question for it, and is no thing of the scene's.
        var (place, clips, animator, dress) = (person.Transform, person.Animation, person.Animation.animator, person.Dress);
        Note(person.Object);
        _clip = clips.CurrAnimData;
        Keep(animator.Controller, v => animator.Controller = v);
        Keep((animator.Speed, animator.IgnoresTimeScale), v => (animator.Speed, animator.IgnoresTimeScale) = v);
        Keep((clips.SceneAnimData, clips.AutoSwitchEnable, clips.CrossEnable, clips.CrossSeconds, clips.SoundEnable),
            v => (clips.SceneAnimData, clips.AutoSwitchEnable, clips.CrossEnable, clips.CrossSeconds, clips.SoundEnable) = v);
        if (person.Shadow is { } shadow)
        {
            Keep(shadow.FollowOffset, v => shadow.FollowOffset = v);
            Keep((shadow.FollowTarget, shadow.FollowPoint), v => (shadow.FollowTarget, shadow.FollowPoint) = v);
            Keep(shadow.PinnedHeight, v => shadow.PinnedHeight = v);
            Keep(shadow.Soles, v => shadow.Soles = v);
            Keep(shadow.MostWidth, v => shadow.MostWidth = v);
            Keep(shadow.ShadowStrength, v => shadow.ShadowStrength = v);
            // How opaque it is goes by what they wear now.
            if (shadow.ShadowMaterial is { } look) Keep(look.Color, v => look.Color = v.WithAlpha(look.Color.A));
            Keep(shadow.Object.ActiveSelf, shadow.Object.SetActive);
        }
        Keep(dress.CoveredLayers, v => dress.CoveredLayers = v);
        Keep(dress.GetAllDressItems().FindAll(static s => !s.IsActive), hidden => dress.GetAllDressItems().ForEach(s => s.SetIsActive(
            !hidden.Contains(s) && !s.ItemHolder.IsCoverLayerConflicted(dress.CoveredLayers))));
        foreach (var mask in Masks)
            Keep(Face?.GetTexture(mask), v =>
            {
                if (Face is { } face && face.GetTexture(mask) != v) person.Body.GetRenderer(LumoRoleRendererID.Head)!.Material!.SetTexture(mask, v);
            });
        Keep(person.Object.ActiveSelf, person.Object.SetActive);
        Keep((place.Parent, BonePose.Of(place)), v => PutBack(v.Parent, v.Item2));
    }

    private Material? Face => _person.Body.GetRenderer(LumoRoleRendererID.Head)?.SharedMaterial;

    private void Keep<T>(T value, Action<T> putBack) => _wayBack.Add(() => putBack(value));

    public void Restore()
    {
        TakeOffThings();
        _wayBack.ForEach(static step => step());
        _person.Animation.Stop();
        if (_person.Animation.SceneAnimData is null) _person.Animation.Play(_clip);
        else _person.Animation.SwitchAnimation();
    }

    private void PutBack(Transform? parent, BonePose pose)
    {
        var place = _person.Transform;
        if (parent is null or { Object.IsDestroyed: false }) place.SetParent(parent, ReparentMode.KeepLocalValues);
        (place.LocalPosition, place.LocalRotation, place.LocalScale) = (pose.Place, pose.Turn, pose.Size);
    }

    private void Note(SceneObject at)
    {
        _parts.Add(at);
        _parts.UnionWith(at.Components);
        for (var i = 0; i < at.ChildCount; i++) Note(at.Child(i));
    }

    /// <summary>What a scene has hung onto them: colliders, bubbles, sparkles, things in a hand.</summary>
    private void TakeOffThings()
    {
        var dress = _person.Dress;
        foreach (var id in dress.DressObjectIds.Where(id => dress.GetDressObject(id) is not { } o || !_parts.Contains(o)).ToList())
            dress.RemoveDressObject(id, destoryGo: true);
        TakeOffThings(_person.Object, [.. dress.GetAllDressItems().SelectMany(static s => s.ItemRenderers).Select(static r => r.Object)]);
    }

    private void TakeOffThings(SceneObject at, HashSet<SceneObject> worn)
    {
        foreach (var component in at.Components)
            if (!_parts.Contains(component) && component is not (LumoRoleUnitBase or AudioSource)) SceneObject.Destroy(component);
        for (var i = 0; i < at.ChildCount; i++)
        {
            if (_parts.Contains(at.Child(i))) TakeOffThings(at.Child(i), worn);
            else if (!worn.Contains(at.Child(i))) SceneObject.Destroy(at.Child(i));
        }
    }
}
