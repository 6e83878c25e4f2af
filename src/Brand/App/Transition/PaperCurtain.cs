using System.Numerics;
using Engine;

namespace Lumora.App;

/// <summary>Two sheets of paper with flowers along their edges that meet in the middle of the screen. Clips pose it.</summary>
public sealed class PaperCurtain : Component
{
    private const float FlowerRoom = 110;

    /// <summary>What moves with the left sheet: the sheet and its garland.</summary>
    [Setting] public List<SceneObject> left = [];

    [Setting] public List<SceneObject> right = [];

    /// <summary>On the garlands; they go when the sheets have met.</summary>
    [Setting] public List<SceneObject> flowers = [];

    /// <summary>What shows on the closed curtain.</summary>
    [Setting] public SceneObject content = null!;

    public void ShowClosing(float time) =>
        Show(Easing.Of(Ease.OutQuart, Part(time, 0, 0.7f)), 1 - Part(time, 0.5f, 0.85f), Part(time, 0.5f, 1), Ease.OutBack);

    /// <summary>What springs up goes quietly: backwards, its spring would blow it up first.</summary>
    public void ShowOpening(float time) =>
        Show(1 - Easing.Of(Ease.InOutSine, Part(time, 0.2f, 1)), Part(time, 0, 0.25f), 1 - Part(time, 0, 0.25f), Ease.OutQuad);

    /// <summary>How far a step between two moments has come.</summary>
    private static float Part(float time, float from, float to) => Math.Clamp((time - from) / (to - from), 0, 1);

    private void Show(float closed, float bloom, float shown, Ease growth)
    {
        var way = (1 - closed) * (InterfaceRect.For(Object).Size.X / 2 + FlowerRoom);
        foreach (var part in left) part.Rect!.AnchoredPosition = new Vector2(-way, 0);
        foreach (var part in right) part.Rect!.AnchoredPosition = new Vector2(way, 0);
        for (var i = 0; i < flowers.Count; i++)
        {
            // One after the other, from the middle of the screen outward.
            var late = Math.Abs(i / 2 - flowers.Count / 4) * 0.12f;
            flowers[i].Transform.LocalScale = new Vector3(Easing.Of(Ease.OutQuad, Math.Clamp(bloom * 1.5f - late, 0, 1)));
        }
        content.Transform.LocalScale = new Vector3(Easing.Of(growth, shown));
        content.Get<CanvasGroup>()!.Alpha = Math.Min(1, shown * 8);
    }
}
