using System.Numerics;
using Engine;
using Game.Stage;
using Lumora.App;

namespace Game.Hub;

/// <summary>One of the things to choose from; the chosen one has a golden frame, a tick, and dances.</summary>
public class WeddingSelectItemButton : LumoUINormalButton
{
    /// <summary>From this size a picture that doesn't swing springs up when it is chosen.</summary>
    private const float Pressed = 0.8f;

    /// <summary>The option that it stands for, numbered from 1.</summary>
    [Setting] public GameItemTag m_Tag = null!;

    [Setting] public SceneObject frame = null!;
    [Setting] public SceneObject tick = null!;
    [Setting] public SceneObject picture = null!;

    /// <summary>Seen with the tick, where there is any.</summary>
    [Setting] public SceneObject? extra;

    /// <summary>How far the picture swings to each side, in degrees.</summary>
    [Setting] public float swing;

    [Setting] public double swingSeconds = 0.8;

    /// <summary>How high the picture hops meanwhile, and how often it lands.</summary>
    [Setting] public float hop;

    [Setting] public double hopSeconds = 0.5;

    public GameItemTag ItemTag => m_Tag;

    /// <summary>After everybody has heard of the click.</summary>
    public Action<WeddingSelectItemButton>? OnClickAction { get; set; }

    protected override void OnClick()
    {
        base.OnClick();
        OnClickAction?.Invoke(this);
    }

    /// <summary>Only the picture in its frame, and nothing to touch any more.</summary>
    public void ShowAlone()
    {
        for (var i = 0; i < Object.ChildCount; i++) Object.Child(i).SetActive(Object.Child(i) == frame || Object.Child(i) == picture);
        Object.GetOrAdd<CanvasGroup>().BlocksTouches = false;
    }

    public void SetChosen(bool isChosen)
    {
        frame.SetActive(isChosen);
        tick.SetActive(isChosen);
        extra?.SetActive(isChosen);
        Tweens.Cancel(picture);
        Tweens.Cancel(tick);
        (picture.Transform.LocalEuler, picture.Transform.LocalScale, picture.Rect!.AnchoredPosition) = (Vector3.Zero, Vector3.One, Vector2.Zero);
        if (!isChosen) return;
        tick.Transform.LocalScale = Vector3.Zero;
        Tweens.Scale(tick, Vector3.One, 0.6).With(Ease.OutElastic);
        if (swing == 0)
        {
            picture.Transform.LocalScale = new Vector3(Pressed);
            Tweens.Scale(picture, Vector3.One, 0.6).With(Ease.OutElastic)
                .OnComplete(() => Tweens.Scale(picture, new Vector3(1.03f), swingSeconds).With(Ease.InOutSine).PingPong());
            return;
        }
        if (hop > 0) Tweens.MoveAnchored(picture, new Vector2(0, hop), hopSeconds / 2).With(Ease.OutQuad).PingPong();
        Tweens.RotateLocal(picture, new Vector3(0, 0, swing), swingSeconds).With(Ease.OutSine)
            .OnComplete(() => Tweens.RotateLocal(picture, new Vector3(0, 0, -swing), swingSeconds).With(Ease.InOutSine).PingPong());
    }
}
