using Engine;
using Lumora.App;
using Lumora.Kit;

namespace Game.Hub;

/// <summary>The cloud that a couple's wishes float in, with two puffs that lead down to them. Flat and white: nothing to press.</summary>
public sealed class ThoughtCloud : Component
{
    private const float Pitch = 78, Height = 112;

    /// <summary>Along the edge, above and below in turn.</summary>
    private static readonly float[] Rises = [12, -8, 17, -12, 9, -6];

    private int _wishes = -1;

    public void Fit(int wishes)
    {
        if (_wishes == wishes) return;
        _wishes = wishes;
        Transform.RemoveAllChildren();
        var puffs = wishes + 2;
        for (var i = 0; i < puffs; i++)
        {
            var isEnd = i == 0 || i == puffs - 1;
            AddPuff((i - (puffs - 1) / 2f) * Pitch * 0.9f, isEnd ? -4 : Rises[i % Rises.Length], isEnd ? Height * 0.8f : Height * 1.12f);
        }
        AddPuff(-8, -74, 30);
        AddPuff(4, -102, 18);
    }

    private void AddPuff(float x, float y, float size) => Ui.Picture(Object, "fly-dot", x, y, size, size);
}
