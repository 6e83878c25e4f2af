using System.Collections;
using System.Numerics;
using Engine;
using Zelvora.Contexts;
using Zelvora.ZVPlugins;

namespace Lumora.App;

/// <summary>
/// A gift that is worth waiting for: three stars light up, then it opens. Whoever closes it earlier doesn't get it. The simulated device
/// shows it where others would show a film.
/// </summary>
public sealed class GiftShow : SimulatedCanvas
{
    public const string TemplatePath = "ZVPRewardedAdsCanvas";

    /// <summary>Above scenes and modals.</summary>
    private const int Order = 1400;

    private const double StarSeconds = 1;

    [Setting] public List<Image> stars = [];
    [Setting] public SceneObject gift = null!;

    /// <summary>Rings while the rest of the game is silent; none when the player wants no sounds.</summary>
    private AudioSource? _bell;

    private bool _isOpen;

    protected override string Outcome => _isOpen ? "{\"shouldReward\":true}" : "{\"shouldReward\":false}";

    /// <summary>The game is hushed only after this.</summary>
    public override void OnCreated()
    {
        if (ContextRoot.Current is null || LumoRoot.GetInstance<SoundManager>().IsLayerMuted(SoundLayer.Main)) return;
        _bell = Object.Add<AudioSource>();
        _bell.Clip = Resources.Load<AudioClip>("Sounds/sound_effect/success_1");
    }

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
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
            _bell?.Play();
        }
        yield return new WaitRealSeconds(0.6);
        _isOpen = true;
        Close();
    }

    internal static SceneObject MakeTemplate()
    {
        var root = new SceneObject(TemplatePath);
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
