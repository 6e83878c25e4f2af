using System.Collections;
using System.Numerics;
using Engine;
using Game.Stage;
using Lumora.App;

namespace Game.Wedding;

/// <summary>Three, two, one, go.</summary>
public sealed class GameCountdownControl : Component
{
    private const double ChangeSeconds = 0.3;

    /// <summary>Shows the numbers; the first picture below when there is none.</summary>
    [Setting] public Image? m_Image;

    /// <summary>Of three, two and one.</summary>
    [Setting] public List<Sprite> m_CountdownSpriteArray = [];

    /// <summary>Shown with "go" while the game begins; nothing when there is none.</summary>
    [Setting] public Sprite? m_GoSprite;

    /// <summary>How long each number stays.</summary>
    [Setting] public float stayTime = 0.4f;

    public void SetStayTime(float time) => stayTime = time;

    /// <summary>A routine that ends with "go", or at once where nothing can show the numbers.</summary>
    public IEnumerator Play()
    {
        if ((m_Image ??= GetInChildren<Image>(includeInactive: true)) is not { } image) yield break;
        for (var i = 0; i < 3; i++)
        {
            LumoAudio.PlaySound(GameAudioId.dance_counter_321_02);
            Show(image, m_CountdownSpriteArray[i]);
            yield return new WaitSeconds(stayTime + ChangeSeconds);
            image.Object.SetActive(false);
            yield return new WaitSeconds(ChangeSeconds);
        }
        LumoAudio.PlaySound(GameAudioId.dance_counter_go_05);
        if (m_GoSprite is null) yield break;
        Show(image, m_GoSprite);
        Tweens.Call(stayTime + ChangeSeconds, () => image.Object.SetActive(false), this);
    }

    private static void Show(Image image, Sprite sprite)
    {
        image.Sprite = sprite;
        image.Transform.LocalScale = new Vector3(0.5f);
        image.Object.SetActive(true);
        Tweens.Scale(image.Object, Vector3.One, ChangeSeconds).With(Ease.InOutBack);
    }
}
