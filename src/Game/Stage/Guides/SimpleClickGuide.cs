using Engine;
using Lumora.App;
using Lumora.Content;

namespace Game.Stage;

/// <summary>A hand that taps, for a player who doesn't know what to do next.</summary>
public sealed class SimpleClickGuide : Component
{
    public const string TemplatePath = "simple_click_guide";

    [Setting] public SpriteAnimation hand = null!;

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
        hand.StartDelay = delay;
        Object.SetActive(true);
    }

    public void Hide() => Object.SetActive(false);
}
