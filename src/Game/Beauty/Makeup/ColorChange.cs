using System.Numerics;
using System.Threading.Tasks;
using Engine;

namespace Game.Beauty;

/// <summary>One picture of a material takes the place of another, behind a soft edge that moves across it or from its middle.</summary>
internal sealed class ColorChange
{
    /// <summary>Share of the changing part's width.</summary>
    private const float Edge = 0.25f;

    /// <summary>How many times sooner the old picture goes where the new one is clear: half gone, it would look like a stain.</summary>
    private const float Wipe = 6;

    private readonly Material _material;
    private readonly string _property;
    private readonly Texture _before, _after, _shown;
    private readonly bool _isRound;

    /// <summary>Reading pictures takes longer than a frame may; until then the old one shows.</summary>
    private readonly Task _reading;
    private byte[] _from = [], _to = [];
    private PixelRect _area;

    /// <param name="material">Shows the new picture already.</param>
    /// <param name="property">Of the picture.</param>
    /// <param name="before">Of the same size as the new one.</param>
    /// <param name="after">The new one.</param>
    /// <param name="isRound">From the middle outwards; otherwise from the left.</param>
    public ColorChange(Material material, string property, Texture before, Texture after, bool isRound)
    {
        (_material, _property, _before, _after, _isRound) = (material, property, before, after, isRound);
        _shown = new Texture(after.Width, after.Height);
        _material.SetTexture(_property, _before);
        _reading = Task.Run(Read);
    }

    private void Read()
    {
        (_from, _to) = (_before.PixelsToUpload, _after.PixelsToUpload);
        _from.CopyTo(_shown.Pixels, 0);
        _area = FindArea();
    }

    /// <summary>What is to be seen in either picture.</summary>
    private PixelRect FindArea()
    {
        var (left, right, bottom, top) = (_shown.Width, -1, _shown.Height, -1);
        for (var y = 0; y < _shown.Height; y++)
            for (var x = 0; x < _shown.Width; x++)
            {
                var alpha = (y * _shown.Width + x) * 4 + 3;
                if ((_from[alpha] | _to[alpha]) == 0) continue;
                (left, right, bottom, top) = (Math.Min(left, x), Math.Max(right, x), Math.Min(bottom, y), y);
            }
        return right < 0 ? default : new PixelRect(left, bottom, right - left + 1, top - bottom + 1);
    }

    /// <param name="share">0 for the old picture, 1 for the new one.</param>
    public void Show(float share)
    {
        if (!_reading.IsCompletedSuccessfully || _area.Width == 0) return;
        var reach = share * (1 + Edge);
        var (pixels, middle) = (_shown.Pixels, new Vector2(_area.Width, _area.Height) / 2);
        for (var y = 0; y < _area.Height; y++)
            for (var x = 0; x < _area.Width; x++)
            {
                var way = _isRound ? Vector2.Distance(new Vector2(x, y), middle) / middle.X : (float)x / _area.Width;
                Mix(pixels, ((_area.Y + y) * _shown.Width + _area.X + x) * 4, Math.Clamp((reach - way) / Edge, 0, 1));
            }
        if (_material.GetTexture(_property) == _before) _material.SetTexture(_property, _shown);
        else _shown.Upload(_area.X, _area.Y, _area.Width, _area.Height);
    }

    /// <summary>What is clear has no colour to give.</summary>
    private void Mix(byte[] pixels, int at, float share)
    {
        var left = float.Lerp(Math.Max(0, 1 - share * Wipe), 1 - share, _to[at + 3] / 255f);
        var (old, fresh) = (_from[at + 3] * left, _to[at + 3] * share);
        var alpha = old + fresh;
        pixels[at + 3] = (byte)alpha;
        if (alpha <= 0) return;
        for (var i = at; i < at + 3; i++) pixels[i] = (byte)((_from[i] * old + _to[i] * fresh) / alpha);
    }

    /// <summary>Only the new picture is left.</summary>
    public void End()
    {
        if (_material.GetTexture(_property) is var texture && (texture == _shown || texture == _before)) _material.SetTexture(_property, _after);
        _shown.Release();
    }
}
