using System.Numerics;
using Game.Stage;

namespace Game.Beauty;

/// <summary>A cool roller that smooths the skin below tired eyes.</summary>
public sealed class SpaPouchButton : SpaWipeButton
{
    /// <summary>So near, squared, an eye counts as reached.</summary>
    private const float Reach = 0.0005f;

    protected override SpaItemData Points => SpaData.Face.EyeBags;

    protected override string Sound => GameAudioId.spa_08_eyebags;

    protected override void Prepare()
    {
        Character.ShowPouchGuide();
        Character.InitPouch();
    }

    protected override int FindReached(Vector2 place) => Points.FindOpen(place, Reach);

    protected override void OnReached(int point)
    {
        Character.SmoothPouch(Points.m_PosData[point]);
        Character.ShowPouchGuide();
    }

    protected override void OnPutAway()
    {
        base.OnPutAway();
        Character.HidePouchGuide();
    }
}
