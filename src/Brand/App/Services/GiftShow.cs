using System.Collections;
using System.Numerics;
using Engine;

namespace Lumora.App;

/// <summary>A gift that is worth waiting for: three stars light up, then it opens. Whoever closes it earlier doesn't get it.</summary>
public sealed class GiftShow : Component
{
    public const string TemplatePath = "GiftShow";

    /// <summary>Above scenes and modals.</summary>
    private const int Order = 1400;

    private const double StarSeconds = 1;

    [Setting] public List<Image> stars = [];
    [Setting] public SceneObject gift = null!;
    [Setting] public Button close = null!;

    /// <summary>True when it has opened; also when it goes in another way.</summary>
    public event Action<bool>? Ended;

    private bool _isOpen;

    public override void OnFirstFrame()
    {
        close.Clicked += () => SceneObject.Destroy(Object);
        StartRoutine(Open());
    }

    private IEnumerator Open()
    {
        foreach (var star in stars)
        {
            Tweens.Scale(gift, new Vector3(1.12f), StarSeconds / 2).With(Ease.InOutSine).PingPong(2);
            yield return new WaitRealSeconds(StarSeconds);
            star.Sprite = Resources.Load<Sprite>("star");
            star.Transform.LocalScale = new Vector3(0.3f);
            Tweens.Scale(star.Object, Vector3.One, 0.4).With(Ease.OutElastic);
            LumoAudio.PlaySound("sound_effect/success_1");
        }
        yield return new WaitRealSeconds(0.6);
        _isOpen = true;
        SceneObject.Destroy(Object);
    }

    public override void OnDestroyed() => Ended?.Invoke(_isOpen);

    internal static SceneObject MakeTemplate()
    {
        var root = new SceneObject("GiftShow");
        root.Add<Canvas>(static c => c.Order = Order);
        Parts.Fill(root, "Mask").Add<Image>(static image => image.Color = Parts.Plum.WithAlpha(0.6f));
        Parts.Picture(root, "Halo", "halo", new Vector2(0, 60), new Vector2(460));
        var gift = Parts.Picture(root, "Gift", "bouquet", new Vector2(0, 60), new Vector2(240)).Object;
        List<Image> stars = [.. Enumerable.Range(-1, 3).Select(i => Parts.Picture(root, "Star", "star-empty", new Vector2(i * 130, -240), new Vector2(110)))];
        var close = Parts.Picture(root, "Close", "round-sky", new Vector2(-74, -74), new Vector2(96));
        close.CatchesTouches = true;
        (close.Rect.AnchorMin, close.Rect.AnchorMax) = (Vector2.One, Vector2.One);
        close.Rect.AnchoredPosition = new Vector2(-74, -74);
        Parts.Picture(close.Object, "Cross", "close", Vector2.Zero, new Vector2(50));
        var button = close.Object.Add<Button>();
        root.Add<GiftShow>(s => (s.stars, s.gift, s.close) = (stars, gift, button));
        return root;
    }
}
