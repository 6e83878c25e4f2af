using Engine;
using Lumora.App;
using Zelvora.Platform;

namespace Game.Hub;

/// <summary>The medals that were won, each in its place; the others are still to come.</summary>
public sealed class MedalsPopup : LumoGenericPopupBase
{
    private const double Apart = 0.06;

    /// <summary>Named after what each is for.</summary>
    [Setting] public List<Image> medals = [];

    protected override void ShowPopup()
    {
        base.ShowPopup();
        var won = 0;
        foreach (var medal in medals.Where(static m => LocalGames.HasMedal(m.Object.Name)))
        {
            medal.Sprite = Resources.Load<Sprite>($"medal/{medal.Object.Name}");
            Tweens.Scale(medal.Object, new(1.15f), 0.18).With(Ease.OutSine).After(mNormalAniTime + won * Apart).IgnoringTimeScale();
            Tweens.Scale(medal.Object, new(1), 0.3).With(Ease.InOutSine).After(mNormalAniTime + won++ * Apart + 0.18).IgnoringTimeScale();
        }
    }

    /// <summary>Tells what a medal is for. Its three metals share a name.</summary>
    protected override bool OnButtonClickWithButtonName(string buttonName)
    {
        if (!medals.Exists(m => m.Object.Name == buttonName)) return false;
        LumoNative.ShowPrompt(LumoLocalization.Get(buttonName.TrimEnd('i').TrimEnd('_')));
        return true;
    }
}
