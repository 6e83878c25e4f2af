using System.Numerics;
using Engine;
using Lumora.App;

namespace Game.Stage;

/// <summary>What guides the player, above everything that can be pressed; it catches no touches itself.</summary>
public sealed class FtueOverlay : Component
{
    public const string TemplatePath = "UI_Ftue";

    /// <summary>A bubble beside what it is about leaves that free on narrow screens; whoever speaks has the sky for hers.</summary>
    private const float TextWidthBeside = 244, TextWidthAbove = 292;

    /// <summary>A bubble's width without its text.</summary>
    private const float PictureWidth = 120;

    /// <summary>Between a bubble and a narrow screen's edge.</summary>
    private const float Margin = 24;

    [Setting] public SceneObject hand = null!;
    [Setting] public GuideMaskControl m_MaskControl = null!;
    [Setting] public SceneObject _storyRoot = null!;
    [Setting] public Text storyText = null!;
    [Setting] public Image storyPicture = null!;
    [Setting] public SceneObject storyTail = null!;

    /// <summary>On narrower screens pictures are smaller.</summary>
    internal const float Wide = 1366;

    /// <summary>
    /// From a bubble's end: the tail's place if the bubble is beside what it is about, and where it grows out of one above whoever speaks.
    /// </summary>
    private static readonly Vector2 Beside = new(20, -6), Root = new(-66, -40);

    /// <summary>From the tail's root to its tip.</summary>
    private const float TailLength = 88;

    private GuideSpot? _spot;

    /// <summary>The hand follows its spot, and leaves with it. While a pop-up covers the spot, nothing points there.</summary>
    public override void OnAfterFrame()
    {
        Get<Canvas>()!.Enabled = !LumoMainController.isPopupShowing;
        if (_spot is null) return;
        if (!Alive(_spot) || !_spot.Object.ActiveInHierarchy) HideTips();
        else if (hand.Transform.Position != _spot.Transform.Position)
            hand.Transform.Position = m_MaskControl.Transform.Position = _spot.Transform.Position;
    }

    public void ShowHand(GuideSpot spot, bool isMirrored)
    {
        _spot = spot;
        hand.Transform.Position = m_MaskControl.Transform.Position = spot.Transform.Position;
        hand.SetActive(true);
        var size = new Vector3(isMirrored ? -1 : 1, 1, 1);
        // In its own size: the frame round a card is measured by it.
        hand.Transform.LocalScale = size;
        HandReach.PointAt(hand.GetInChildren<GuidingHand>(includeInactive: true)!.Object, spot.Object);
        hand.Transform.LocalScale = size * 0.4f;
        Tweens.Cancel(hand);
        Tweens.Scale(hand, size, 0.6).With(Ease.OutElastic);
    }

    public void ShowMask(Vector2 size)
    {
        m_MaskControl.Object.SetActive(true);
        m_MaskControl.SetSize(size);
    }

    internal void ShowStoryTips(GuideBubble bubble)
    {
        var textWidth = bubble.Cheek is null ? TextWidthBeside : TextWidthAbove;
        _storyRoot.Rect!.Size = _storyRoot.Rect.Size with { X = textWidth + PictureWidth };
        var free = (Object.Rect!.Size.X - _storyRoot.Rect.Size.X) / 2 - Margin;
        _storyRoot.Rect.AnchoredPosition = bubble.Place with { X = Math.Clamp(bubble.Place.X, -free, free) };
        storyText.Content = LumoLocalization.Get(bubble.Text);
        BreakEvenly(storyText, textWidth);
        storyPicture.Sprite = Resources.Load<Sprite>(bubble.Picture);
        PlaceTail(bubble);
        _storyRoot.SetActive(true);
        _storyRoot.Transform.LocalScale = new Vector3(0.7f);
        Tweens.Cancel(_storyRoot);
        Tweens.Scale(_storyRoot, Vector3.One, 0.25).With(Ease.OutBack);
        LumoAudio.PlaySound(GameAudioId._9pop_up_open_016);
    }

    /// <summary>What it is about, and whoever speaks, is between the bubble and the screen's middle.</summary>
    private void PlaceTail(GuideBubble bubble)
    {
        var side = -MathF.Sign(bubble.Place.X);
        var end = new Vector2(_storyRoot.Rect!.Size.X / 2, 0);
        var (root, length, angle) = ((end + Beside) * new Vector2(side, 1), TailLength, 0f);
        if (bubble.Cheek is { } cheek)
        {
            var from = (end + Root) * new Vector2(side, 1);
            var way = cheek * Math.Min(1, Object.Rect!.Size.X / Wide) - _storyRoot.Rect.AnchoredPosition - from;
            (root, length, angle) = (from + way / 2, way.Length(), MathF.Atan2(way.Y, way.X * side) * side);
        }
        storyTail.Transform.LocalScale = new Vector3(-side * length / TailLength, 1, 1);
        storyTail.Transform.LocalEuler = new Vector3(0, 0, float.RadiansToDegrees(angle));
        storyTail.Rect!.AnchoredPosition = root;
    }

    /// <summary>Makes it as narrow as its lines allow: no word is left alone on the last one.</summary>
    private static void BreakEvenly(Text text, float width)
    {
        text.Rect.Size = text.Rect.Size with { X = width };
        var height = text.PreferredHeight;
        // What is longer gets a smaller type, which needs all of the bubble.
        if (height > text.Rect.Size.Y) return;
        while (text.Rect.Size.X > width / 2 && text.PreferredHeight <= height) text.Rect.Size -= new Vector2(4, 0);
        text.Rect.Size += new Vector2(4, 0);
    }

    /// <summary>The picture is one of some room's: this overlay, which stays everywhere, must not keep it in memory.</summary>
    public void HideStoryTips()
    {
        _storyRoot.SetActive(false);
        storyPicture.Sprite = null;
    }

    public void HideTips()
    {
        _spot = null;
        HideStoryTips();
        hand.SetActive(false);
        m_MaskControl.Object.SetActive(false);
    }
}
