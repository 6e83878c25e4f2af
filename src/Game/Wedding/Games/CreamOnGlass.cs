using System.Numerics;
using Engine;

namespace Game.Wedding;

/// <summary>Some of the cream flies against the screen itself, each time elsewhere near its edges. It slides down at once, ever faster, and draws itself long: cream never fades.</summary>
public sealed class CreamOnGlass : Component
{
    private const float Seconds = 1.8f, SpreadSeconds = 0.08f;

    /// <summary>After so many seconds it slides.</summary>
    private const float Slides = 0.1f;

    /// <summary>In layout units a second: how fast it begins, and by how much it becomes faster.</summary>
    private const float Speed = 90, Gravity = 560;

    /// <summary>How much longer, and by what part of that narrower, a second of sliding draws it.</summary>
    private const float Stretch = 0.42f, Narrowing = 0.3f;

    /// <summary>From the middle of the screen: the lowest place beside the people, below their shoulders, the highest one, and the counter's.</summary>
    private const float Low = -170, Shoulders = -90, High = 160, Counter = -265;

    /// <summary>Degrees to both sides: what runs down still hangs.</summary>
    private const float Tilt = 9;

    /// <summary>Two for the sides, and a small one for the counter.</summary>
    [Setting] public List<SceneObject> drops = [];

    public override void OnFirstFrame() => drops.ForEach(static d => d.SetActive(false));

    /// <param name="face">The side of the face that it has hit, 1 for the right one: there it lands below the shoulders.</param>
    public void Play(int face)
    {
        var lower = 1 - face;
        for (var i = 0; i < drops.Count; i++)
        {
            var side = i < 2 ? i : lower;
            var size = Chance.Between(0.82f, 1);
            var x = i == 2 ? Chance.Between(30, 170) : Chance.Between(-10, 6);
            var y = i == 2 ? Counter : i == lower ? Chance.Between(0, High) : Chance.Between(Low, Shoulders);
            Land(drops[i], side, x, y, size, i * 0.06);
        }
    }

    private void Land(SceneObject drop, int side, float x, float y, float size, double later)
    {
        var rect = InterfaceRect.For(drop);
        rect.AnchorMin = rect.AnchorMax = new Vector2(side, 0.5f);
        x = (x + rect.Size.X / 2) * (1 - 2 * side);
        drop.Transform.LocalEuler = new Vector3(0, 0, Chance.Between(-Tilt, Tilt));
        var mirrored = Chance.Next(0, 2) * 2 - 1;
        var pace = Chance.Between(0.85f, 1.2f);
        Tweens.Value(0, Seconds, Seconds, Move, this).After(later).OnComplete(() => drop.SetActive(false));

        void Move(float now)
        {
            drop.SetActive(true);
            var slid = MathF.Max(0, now - Slides) * pace;
            rect.AnchoredPosition = new Vector2(x, y - Speed * slid - Gravity / 2 * slid * slid);
            var landed = now / SpreadSeconds;
            var spread = size * (landed < 1 ? 1.12f * MathF.Sin(landed * MathF.PI / 2) : 1 + 0.12f * MathF.Exp(3 * (1 - landed)));
            drop.Transform.LocalScale = new Vector3(mirrored * spread * (1 - Narrowing * Stretch * MathF.Min(1, slid)), spread * (1 + Stretch * slid), 1);
        }
    }
}
