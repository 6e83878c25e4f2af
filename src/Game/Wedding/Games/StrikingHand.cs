using System.Numerics;
using Engine;
using Lumora.Content;

namespace Game.Wedding;

/// <summary>
/// The hand that plays rock, paper, scissors. All fingers of a hand hang on one bone, which folds them but can't roll them up: while a clip
/// does so, the hand wears a fist made in one piece, and its own fingers wait inside.
/// </summary>
public sealed class StrikingHand : Component
{
    /// <summary>Radians from which on fingers are folded, not only bent.</summary>
    private const float Folded = 1.7f;

    /// <summary>By which a hand that shows its sign grows: it counts, and is seen from afar.</summary>
    private const float Growth = 0.22f;

    private const double GrowSeconds = 0.18;
    private static readonly Vector3 Hidden = new(0.1f);

    [Setting] public SceneObject rock = null!, scissors = null!;

    /// <summary>Ends the names of its bones.</summary>
    [Setting] public string side = "";

    private Transform? _hand, _fingers, _thumb;
    private float _size = 1;

    /// <summary>Two fingers of the fist are stretched.</summary>
    public bool IsScissors { get; set; }

    public void PutOn(LumoRoleEntity person)
    {
        foreach (var fist in (SceneObject[])[rock, scissors])
        {
            person.Dress.RebindModelBone(fist);
            if (person.Body.GetRenderer(LumoRoleRendererID.Body) is { } skin) fist.GetInChildren<SkinnedRenderer>()!.Color = skin.Color;
            fist.SetActive(false);
        }
        _hand = person.Object.FindBelow($"Hand_{side}")?.Transform;
        (_fingers, _thumb) = (person.Object.FindBelow($"Fingers_{side}")?.Transform, person.Object.FindBelow($"Thumb_{side}")?.Transform);
    }

    /// <param name="isShown">It shows its sign; otherwise it strikes, or does something else.</param>
    public void Present(bool isShown) =>
        Tweens.Value(_size, isShown ? 1 + Growth : 1, GrowSeconds, size => _size = size, this).With(isShown ? Ease.OutBack : Ease.OutSine);

    /// <summary>Clips give the fingers their size back in each frame.</summary>
    public override void OnAfterFrame()
    {
        if (_hand is null || _fingers is null || _thumb is null) return;
        _hand.LocalScale = new Vector3(_size);
        var isFist = 2 * MathF.Acos(Math.Min(1, MathF.Abs(_fingers.LocalRotation.W))) > Folded;
        rock.SetActive(isFist && !IsScissors);
        scissors.SetActive(isFist && IsScissors);
        if (isFist) _fingers.LocalScale = _thumb.LocalScale = Hidden;
    }

    public override void OnDeactivated()
    {
        if (_hand is { Object.IsDestroyed: false }) _hand.LocalScale = Vector3.One;
        if (_fingers is { Object.IsDestroyed: false }) _fingers.LocalScale = Vector3.One;
        if (_thumb is { Object.IsDestroyed: false }) _thumb.LocalScale = Vector3.One;
    }
}
