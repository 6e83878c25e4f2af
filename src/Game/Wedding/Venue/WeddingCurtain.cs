using System.Collections;
using Engine;
using Lumora.App;
using Lumora.Kit;

namespace Game.Wedding;

/// <summary>The wedding's own transition: a sheet of paper over the picture.</summary>
public sealed class WeddingCurtain : LumoSceneTransitionBase
{
    private const double Seconds = 0.5;

    /// <summary>What comes next is drawn a little before it shows: the first pictures take longest.</summary>
    private const double Rehearsal = 0.15;

    /// <summary>Above everything of the scene, below the curtain between scenes.</summary>
    private const int Order = 1500;

    [Setting] public CanvasGroup sheet = null!;

    public static void Register() => Recipes.Register(WeddingLoadingControl.TemplatePath, static () =>
    {
        var root = new SceneObject(WeddingLoadingControl.TemplatePath);
        root.Add<Canvas>(static c => c.Order = Order);
        var paper = Ui.Group(root, "Sheet");
        Ui.Picture(paper, "UI/kit/curtain", 0, 0, 1664, 768);
        Ui.Picture(paper, "heart", 0, 0, 180, 180);
        var sheet = paper.Add<CanvasGroup>(static g => g.Alpha = 0);
        root.Add<WeddingLoadingControl>();
        return root.Add<WeddingCurtain>(c => c.sheet = sheet).Object;
    });

    public override IEnumerator TransitionInAsync()
    {
        yield return Fade(1);
        Camera.WindowIsHidden = true;
    }

    public override IEnumerator TransitionOutAsync()
    {
        Camera.WindowIsHidden = false;
        yield return new WaitSeconds(Rehearsal);
        yield return Fade(0);
    }

    public override void OnDestroyed()
    {
        base.OnDestroyed();
        Camera.WindowIsHidden = false;
    }

    private IEnumerator Fade(float alpha)
    {
        Tweens.Value(sheet.Alpha, alpha, Seconds, a => sheet.Alpha = a, this);
        yield return new WaitSeconds(Seconds);
    }
}
