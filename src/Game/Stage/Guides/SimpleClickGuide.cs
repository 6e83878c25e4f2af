using System.Numerics;
using Engine;
using Lumora.App;
using Lumora.Content;

namespace Game.Stage;

/// <summary>A hand that taps, for a player who doesn't know what to do next.</summary>
public sealed class SimpleClickGuide : Component
{
    public const string TemplatePath = "simple_click_guide";

    [Setting] public SpriteAnimation hand = null!;

    private bool _isShowing;

    /// <summary>One that a template holds hides by itself, too.</summary>
    public override void OnFirstFrame()
    {
        if (!_isShowing) Hide();
    }

    /// <summary>Hidden until it is asked for.</summary>
    public static SimpleClickGuide Create(SceneObject parent)
    {
        var guide = LumoLoad.Instantiate<SimpleClickGuide>(TemplatePath, parent)!;
        guide.Hide();
        return guide;
    }

    /// <param name="delay">Seconds until the first tap.</param>
    public void Show(float delay = 0)
    {
        _isShowing = true;
        hand.StartDelay = delay;
        Object.SetActive(true);
    }

    /// <summary>Reaches for it, wherever the hand hides least there.</summary>
    public void PointAt(SceneObject target)
    {
        Show(target.Transform.Position);
        HandReach.PointAt(hand.Object, target);
    }

    /// <summary>At a place in the world; it keeps its depth.</summary>
    public void Show(Vector3 position, float delay = 0)
    {
        Transform.Position = position with { Z = Transform.Position.Z };
        Show(delay);
    }

    public void Hide()
    {
        _isShowing = false;
        Object.SetActive(false);
    }
}
