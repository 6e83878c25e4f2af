using System.Numerics;
using Engine;

namespace Game.Wedding;

/// <summary>A ribbon with a name that comes and goes over the wedding.</summary>
public sealed class WeddingStartBanner : Component
{
    private const double Seconds = 0.6;

    [Setting] public Text _name = null!;

    public void Show(string Name)
    {
        Object.SetActive(true);
        _name.Content = Name;
        Transform.LocalScale = Vector3.Zero;
        Tweens.Scale(Object, Vector3.One, Seconds);
    }

    public void Hide() => Object.SetActive(false);

    public void HideWithAnim() => Tweens.Scale(Object, Vector3.Zero, Seconds).OnComplete(Hide);
}
