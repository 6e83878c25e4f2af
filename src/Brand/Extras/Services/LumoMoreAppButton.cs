using System.Collections;
using System.Numerics;
using Engine;

namespace Lumora.App;

/// <summary>Slides in once the stand with the publisher's other games is ready, and shows their icons in turn.</summary>
public sealed class LumoMoreAppButton : LumoUINormalButton
{
    private const double SlideSeconds = 0.5, CheckSeconds = 1;
    private const float FadeSeconds = 0.25f;

    /// <summary>The button's own picture when none is given.</summary>
    [Setting] public TextureImage? mIconRawTexture;

    /// <summary>Those among the resources when none are given.</summary>
    [Setting] public List<Texture> iconTexturesList = [];

    [Setting] public int curDiplayIconIndex;
    [Setting] public string iconPathPrefix = "icon_moreapps_";
    [Setting] public int iconNumLimit = 10;
    [Setting] public Vector3 showPosVec = new(-61, 50, 0);
    [Setting] public Vector3 hidePosVec = new(-61, -110, 0);

    /// <summary>What slides; the button itself when none is given.</summary>
    [Setting] public SceneObject? mTargetTransform;

    [Setting] public bool mIsNeedShow = true;

    /// <summary>Still waits for the stand.</summary>
    [Setting] public bool hideIfNotReady = true;

    private double checkTime;
    private RoutineHandle? _icons;

    private SceneObject Target => mTargetTransform ??= Object;

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        Target.Transform.LocalPosition = hidePosVec;
        mIconRawTexture ??= Get<TextureImage>();
        if (iconTexturesList.Count == 0)
        {
            iconTexturesList = [.. Enumerable.Range(0, iconNumLimit)
                .Select(i => Engine.Resources.TryLoad<Texture>($"{iconPathPrefix}{i}")).OfType<Texture>()];
        }
        _icons = StartRoutine(DisplayImage());
    }

    /// <summary>Leaving its place ends the icons; back in it, they go on.</summary>
    public override void OnActivated()
    {
        base.OnActivated();
        if (_icons is not null) _icons = StartRoutine(DisplayImage());
    }

    public override void OnFrame()
    {
        base.OnFrame();
        if (!mIsNeedShow || !hideIfNotReady || Time.Now <= checkTime) return;
        checkTime = Time.Now + CheckSeconds;
        hideIfNotReady = !LumoMainController.Instance.AdsControl.IsMoreAppsReady();
        if (!hideIfNotReady) Slide(showPosVec, Ease.OutElastic);
    }

    /// <param name="show">True only lets it come when it still waits for the stand.</param>
    public void OnMoreAppsButtonShowOrHide(bool show)
    {
        mIsNeedShow = show;
        if (!show) Slide(hidePosVec, Ease.InBack);
    }

    protected override void OnClick()
    {
        base.OnClick();
        LumoMainController.Instance.AdsControl.showMoreApps();
    }

    private void Slide(Vector3 to, Ease ease) => Tweens.MoveLocal(Target, to, SlideSeconds).With(ease);

    private IEnumerator DisplayImage()
    {
        if (mIconRawTexture is not { } picture || iconTexturesList.Count == 0)
        {
            Log.Error($"LumoAppShelfFadeDisplay -> DisplayImage : {(mIconRawTexture is null ? "mIconRawTexture is NULL" : "icon Textures num is 0")}");
            yield break;
        }
        picture.Source = Chance.One(iconTexturesList);
        while (true)
        {
            var next = iconTexturesList[curDiplayIconIndex];
            curDiplayIconIndex = (curDiplayIconIndex + 1) % iconTexturesList.Count;
            yield return new WaitSeconds(Chance.Between(1, 3));
            Tweens.Tint(picture, Color.White.WithAlpha(0), FadeSeconds);
            yield return new WaitSeconds(FadeSeconds);
            picture.Source = next;
            Tweens.Tint(picture, Color.White, FadeSeconds);
            yield return new WaitSeconds(FadeSeconds + Chance.Between(1, 3));
        }
    }

    public override void OnDestroyed()
    {
        base.OnDestroyed();
        iconTexturesList = [];
        mIconRawTexture = null;
    }
}
