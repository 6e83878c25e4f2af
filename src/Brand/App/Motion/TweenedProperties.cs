using System.Numerics;
using Engine;
using Lumora.Content;

namespace Lumora.App;

/// <summary>How much shows of the object's picture, else of its text, else of its model.</summary>
public sealed class LumoTweenAlpha : LumoTweenBase
{
    [Setting] public LumoFloatRange alphaRange { get; set; } = new(0, 1);

    protected override void TweenInit(bool reversed)
    {
        if (QVAction.ColoredOf(Object) is { } colored) colored.Color = colored.Color.WithAlpha(End(reversed));
    }

    protected override Tween? TweenRun(bool toEnd, float time) =>
        QVAction.ColoredOf(Object) is { } colored ? Tweens.Fade(colored, End(toEnd), time) : null;

    private float End(bool last) => Math.Clamp(last ? alphaRange.To : alphaRange.From, 0, 1);
}

/// <summary>The colour of the object's picture, else of its text, else of its model.</summary>
public sealed class LumoTweenColor : LumoTweenBase
{
    [Setting] public LumoColorRange colorRange { get; set; } = new(Color.Clear, Color.White);

    protected override void TweenInit(bool reversed)
    {
        if (QVAction.ColoredOf(Object) is { } colored) colored.Color = reversed ? colorRange.To : colorRange.From;
    }

    protected override Tween? TweenRun(bool toEnd, float time) =>
        QVAction.ColoredOf(Object) is { } colored ? Tweens.Tint(colored, toEnd ? colorRange.To : colorRange.From, time) : null;
}

public sealed class LumoTweenPosition : LumoTweenBase
{
    [Setting] public LumoVector3Range positionRange { get; set; } = new(Vector3.Zero, Vector3.One);

    /// <summary>In the parent's space.</summary>
    [Setting] public bool isLocal { get; set; } = true;

    protected override void TweenInit(bool reversed)
    {
        var place = reversed ? positionRange.To : positionRange.From;
        if (isLocal) Transform.LocalPosition = place;
        else Transform.Position = place;
    }

    protected override Tween? TweenRun(bool toEnd, float time)
    {
        var place = toEnd ? positionRange.To : positionRange.From;
        return isLocal ? Tweens.MoveLocal(Object, place, time) : Tweens.Move(Object, place, time);
    }
}

/// <summary>The place of an interface object, seen from its anchors; Z is its depth.</summary>
public sealed class LumoTweenAnchoredPosition : LumoTweenBase
{
    [Setting] public LumoVector3Range positionRange { get; set; } = new(Vector3.Zero, Vector3.One);

    protected override void TweenInit(bool reversed)
    {
        if (Object.Rect is not null) Place(reversed ? positionRange.To : positionRange.From);
    }

    protected override Tween? TweenRun(bool toEnd, float time)
    {
        if (Object.Rect is not { } rect) return null;
        var from = new Vector3(rect.AnchoredPosition, Transform.LocalPosition.Z);
        var to = toEnd ? positionRange.To : positionRange.From;
        return Tweens.Value(0, 1, time, share => Place(Vector3.Lerp(from, to, share)), Object);
    }

    private void Place(Vector3 at)
    {
        Transform.LocalPosition = Transform.LocalPosition with { Z = at.Z };
        Object.Rect!.AnchoredPosition = new Vector2(at.X, at.Y);
    }
}

public sealed class LumoTweenRotate : LumoTweenBase
{
    /// <summary>Euler angles in degrees.</summary>
    [Setting] public LumoVector3Range angleRange { get; set; } = new(Vector3.Zero, Vector3.One);

    /// <summary>In the parent's space. The start value is set there in any case.</summary>
    [Setting] public bool isLocal { get; set; } = true;

    protected override void TweenInit(bool reversed) => Transform.LocalEuler = reversed ? angleRange.To : angleRange.From;

    protected override Tween? TweenRun(bool toEnd, float time)
    {
        var angles = toEnd ? angleRange.To : angleRange.From;
        return isLocal ? Tweens.RotateLocal(Object, angles, time) : Tweens.Rotate(Object, angles, time);
    }
}

public sealed class LumoTweenScale : LumoTweenBase
{
    [Setting] public LumoVector3Range scaleRange { get; set; } = new(Vector3.One, new Vector3(1.1f));

    protected override void TweenInit(bool reversed) => Transform.LocalScale = reversed ? scaleRange.To : scaleRange.From;

    protected override Tween? TweenRun(bool toEnd, float time) => Tweens.Scale(Object, toEnd ? scaleRange.To : scaleRange.From, time);
}
