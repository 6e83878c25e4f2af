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

    /// <summary>Of the "go", from the numbers: the camera comes nearer meanwhile, and only in the corner it covers nobody's face.</summary>
    private static readonly Vector3 GoPlace = new(88, 74, 0);
    private const float GoSize = 0.55f;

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
            Show(image, m_CountdownSpriteArray[i], Vector3.Zero, 1);
            yield return new WaitSeconds(stayTime + ChangeSeconds);
            image.Object.SetActive(false);
            yield return new WaitSeconds(ChangeSeconds);
        }
        LumoAudio.PlaySound(GameAudioId.dance_counter_go_05);
        if (m_GoSprite is null) yield break;
        Show(image, m_GoSprite, GoPlace, GoSize);
        Tweens.Call(stayTime + ChangeSeconds, () => image.Object.SetActive(false), this);
    }

    private static void Show(Image image, Sprite sprite, Vector3 place, float size)
    {
        image.Sprite = sprite;
        (image.Transform.LocalPosition, image.Transform.LocalScale) = (place, new Vector3(size / 2));
        image.Object.SetActive(true);
        Tweens.Scale(image.Object, new Vector3(size), ChangeSeconds).With(Ease.InOutBack);
    }
}
