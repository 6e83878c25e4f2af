using System.Numerics;
using Engine;
using Lumora.Kit;

namespace Game.Hub;

/// <summary>Notes that rise from a band to whoever listens, one on each beat, for as long as it is shown.</summary>
public sealed class RisingNotes : Component
{
    /// <summary>How many beats each is seen.</summary>
    private const int Count = 4;

    /// <summary>Beside the band's own picture, and beside whoever sits behind the middle one.</summary>
    private const float Size = 58, Aside = 136, From = 112, Way = 126, Drift = 12;

    private static readonly Color[] Colors = [Color.Hex("#F0789F"), Color.Hex("#BFA2E8"), Color.Hex("#8CC4F0"), Color.Hex("#FFB83D")];

    private readonly Image[] _notes = new Image[Count];
    private double _start;

    [Setting] public double beatSeconds = 0.5;

    public override void OnCreated()
    {
        for (var i = 0; i < Count; i++) _notes[i] = Ui.Picture(Object, "fly-note", 0, 0, Size, Size);
    }

    public override void OnActivated()
    {
        _start = Time.Now;
        OnFrame();
    }

    public override void OnFrame()
    {
        for (var i = 0; i < Count; i++)
        {
            var beats = (Time.Now - _start) / beatSeconds - i;
            var share = (float)(Math.Max(0, beats) % Count / Count);
            var side = i % 2 == 0 ? 1 : -1;
            _notes[i].Rect.AnchoredPosition = new Vector2(side * (Aside + Drift * MathF.Sin(share * MathF.Tau)), From + Way * share);
            _notes[i].Color = Colors[i].WithAlpha(Math.Min(1, 3 * MathF.Sin(share * MathF.PI)));
        }
    }
}
