using Engine;
using Lumora.App;
using Lumora.Kit;
using Zelvora.Platform;

namespace Game.Hub;

/// <summary>All medals, each in its place. Those still to come are of pale paper: a child sees what there is to win.</summary>
public sealed class MedalsPopup : LumoGenericPopupBase
{
    private const double Apart = 0.06;

    /// <summary>A breath of its metal is left.</summary>
    private const float Greyness = 0.72f, ToCome = 0.6f;

    /// <summary>Named after what each is for.</summary>
    [Setting] public List<Image> medals = [];

    /// <summary>Lights behind those that were won, and what tells of the others.</summary>
    private readonly List<SceneObject> _around = [];

    protected override void ShowPopup()
    {
        base.ShowPopup();
        _around.ForEach(SceneObject.Destroy);
        _around.Clear();
        var won = 0;
        var paper = new Material("Interface");
        paper.SetFloat("_Grey", Greyness);
        foreach (var medal in medals)
        {
            if (!LocalGames.HasMedal(medal.Object.Name))
            {
                (medal.Material, medal.Color) = (paper, Color.White.WithAlpha(ToCome));
                _around.Add(Ui.Picture(medal.Object, $"medal/to-come/{Purpose(medal.Object.Name)}", 0, -12.6f, 58.8f, 58.8f).Object);
                continue;
            }
            (medal.Material, medal.Color) = (null, Color.White);
            var at = medal.Object.Rect!.AnchoredPosition;
            var light = Ui.Picture(medal.Object.Parent!, "fly-light", at.X, at.Y - 12, 190, 190);
            (light.Color, light.Transform.SiblingIndex) = (Color.Hex("#FFCB5C"), 0);
            _around.Add(light.Object);
            Tweens.Scale(medal.Object, new(1.15f), 0.18).With(Ease.OutSine).After(mNormalAniTime + won * Apart).IgnoringTimeScale();
            Tweens.Scale(medal.Object, new(1), 0.3).With(Ease.InOutSine).After(mNormalAniTime + won++ * Apart + 0.18).IgnoringTimeScale();
        }
    }

    /// <summary>Its three metals share it.</summary>
    private static string Purpose(string medal) => medal.TrimEnd('i').TrimEnd('_');

    /// <summary>Tells what a medal is for.</summary>
    protected override bool OnButtonClickWithButtonName(string buttonName)
    {
        if (!medals.Exists(m => m.Object.Name == buttonName)) return false;
        LumoNative.ShowPrompt(LumoLocalization.Get(Purpose(buttonName)));
        return true;
    }

    public override void CloseBtnClick()
    {
        LumoNative.HidePrompt();
        base.CloseBtnClick();
    }
}
