using System.Numerics;
using Engine;
using Lumora.Kit;

namespace Lumora.App;

/// <summary>Makes waiting pleasant: a sticker of the next place hops in, and faces ride on the bar.</summary>
public sealed class CurtainPlay : Component
{
    private const float BarWidth = 400, RiderSize = 78, RiderPitch = 58;
    private const double HopSeconds = 0.16;

    [Setting] public Image sticker = null!;

    /// <summary>Stands on the bar's left end; its children ride.</summary>
    [Setting] public SceneObject riders = null!;

    private float _home;

    /// <summary>The curtain begins to close.</summary>
    public void Fill(CurtainFilling? filling)
    {
        _home = sticker.Rect.AnchoredPosition.Y;
        sticker.Sprite = filling?.Sticker;
        sticker.Object.SetActive(filling?.Sticker is not null);
        foreach (var (i, face) in (filling?.Riders ?? []).Index())
            Ui.Picture(riders, "heart", i * RiderPitch, 0, RiderSize, RiderSize).Sprite = face;
        sticker.Transform.LocalScale = Vector3.Zero;
    }

    /// <summary>The sheets have met: the sticker comes in three hops, each lower than the last.</summary>
    public void HopIn()
    {
        sticker.Transform.LocalScale = Vector3.One;
        Tweens.Value(0, 1, HopSeconds * 6, ShowHop, this);
    }

    private void ShowHop(float share)
    {
        var hop = Math.Min(2, (int)(share * 3));
        var height = MathF.Sin((share * 3 - hop) * MathF.PI);
        sticker.Rect.AnchoredPosition = new Vector2(-420 * (1 - share) * (1 - share), _home + height * (78 - 28 * hop));
        var flat = 1 - 0.14f * MathF.Pow(1 - height, 4);
        sticker.Transform.LocalScale = new Vector3(1 / MathF.Sqrt(flat), flat, 1);
        sticker.Transform.LocalEuler = new Vector3(0, 0, 14 * (1 - share) * height);
    }

    /// <param name="share">Of the bar.</param>
    public void Ride(float share) => riders.Rect!.AnchoredPosition = riders.Rect.AnchoredPosition with { X = BarWidth * (share - 0.5f) - RiderPitch / 2 };

    public override void OnFrame()
    {
        for (var i = 0; i < riders.ChildCount; i++)
        {
            var step = (float)Time.Now * 9 + i * 1.9f;
            var rider = riders.Child(i);
            rider.Rect!.AnchoredPosition = rider.Rect.AnchoredPosition with { Y = MathF.Abs(MathF.Sin(step)) * 11 };
            rider.Transform.LocalEuler = new Vector3(0, 0, MathF.Sin(step) * 6);
        }
    }
}
