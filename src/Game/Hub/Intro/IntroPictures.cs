using System.Collections;
using System.Numerics;
using Engine;

namespace Game.Hub;

/// <summary>What lies over the story: a thought, the clouds of a dream, and the title.</summary>
public sealed class IntroPictures : Component
{
    /// <summary>In which the title leaves.</summary>
    public const double TitleSeconds = 0.5;

    [Setting] public SceneObject thought = null!;
    [Setting] public Image white = null!;
    [Setting] public SceneObject clouds = null!;
    [Setting] public CanvasGroup title = null!;
    [Setting] public CanvasGroup titleText = null!;

    /// <summary>Offers to go on.</summary>
    [Setting] public SceneObject pauseGuide = null!;

    public void ShowThought()
    {
        thought.SetActive(true);
        thought.Transform.LocalScale = Vector3.Zero;
        Tweens.Scale(thought, new Vector3(0.8f), 0.3).With(Ease.InSine);
    }

    public void FadeToWhite()
    {
        white.Object.SetActive(true);
        white.Color = Color.White.WithAlpha(0);
        Tweens.Fade(white, 1, 0.5);
    }

    public void EnterDream()
    {
        thought.SetActive(false);
        clouds.SetActive(true);
        Tweens.Cancel(white);
        Tweens.Fade(white, 0, 0.3).OnComplete(() => white.Object.SetActive(false));
    }

    /// <summary>The picture first, then its words, long enough to be read.</summary>
    public IEnumerator ShowTitle()
    {
        title.Object.SetActive(true);
        (title.Alpha, titleText.Alpha) = (0, 0);
        Tweens.Fade(title, 1, 0.2);
        yield return new WaitSeconds(0.2);
        clouds.SetActive(false);
        Tweens.Fade(titleText, 1, 0.05);
        yield return new WaitSeconds(1.5);
    }

    /// <summary>The words first: over the house they would be a stain.</summary>
    public IEnumerator HideTitle()
    {
        Tweens.Fade(titleText, 0, TitleSeconds / 4);
        Tweens.Fade(title, 0, TitleSeconds);
        yield return new WaitSeconds(TitleSeconds);
        title.Object.SetActive(false);
    }
}
