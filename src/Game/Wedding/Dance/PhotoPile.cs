using System.Numerics;
using Engine;

namespace Game.Wedding;

/// <summary>The player's newest photographs as prints in a corner; each comes out of the camera and flies there, past the dancers.</summary>
public sealed class PhotoPile : Component
{
    private const float TakenSize = 0.3f;
    private const double FlightSeconds = 0.55;

    private readonly List<Vector3> _homes = [];
    private int _next;

    /// <summary>Pictures on their papers, each where it comes to lie.</summary>
    [Setting] public List<TextureImage> prints = [];

    /// <summary>The shutter.</summary>
    [Setting] public SceneObject source = null!;

    public override void OnCreated()
    {
        foreach (var print in prints)
        {
            _homes.Add(PaperOf(print).Transform.LocalPosition);
            PaperOf(print).SetActive(false);
        }
    }

    public void Add(Texture photo)
    {
        var index = _next++ % prints.Count;
        var print = prints[index];
        var paper = PaperOf(print);
        print.ShowFilling(photo);
        paper.Transform.SiblingIndex = Object.ChildCount - 1;
        Tweens.Cancel(paper);
        paper.SetActive(true);
        paper.Transform.Position = source.Transform.Position;
        paper.Transform.LocalScale = new Vector3(TakenSize);
        Tweens.MoveLocal(paper, _homes[index], FlightSeconds).With(Ease.InOutSine);
        Tweens.Scale(paper, Vector3.One, FlightSeconds).With(Ease.InOutSine);
    }

    private static SceneObject PaperOf(TextureImage print) => print.Object.Parent!;
}
