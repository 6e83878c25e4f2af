using Engine;
using Lumora.App;
using Lumora.Kit;
using Zelvora.Platform;

namespace Game.Hub;

/// <summary>All medals, each in its place. That of one still to come is empty but for a faint picture: a child sees what there is to win.</summary>
public sealed class MedalsPopup : LumoGenericPopupBase
{
    private const double Apart = 0.06;

    /// <summary>Of the round part, below the ribbon.</summary>
    private const float Middle = -12.6f;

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
        foreach (var medal in medals)
        {
            var name = medal.Object.Name;
            var isWon = LocalGames.HasMedal(name);
            medal.Color = isWon ? Color.White : Color.Clear;
            if (!isWon)
            {
                _around.Add(Ui.Picture(medal.Object, $"medal/place{name[Purpose(name).Length..]}", 0, Middle, 89.6f, 89.6f).Object);
                _around.Add(Ui.Picture(medal.Object, $"medal/to-come/{Purpose(name)}", 0, Middle, 58.8f, 58.8f).Object);
                continue;
            }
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
