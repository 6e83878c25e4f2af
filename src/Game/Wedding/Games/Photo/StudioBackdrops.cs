using System.Numerics;
using Engine;
using Game.Stage;
using Lumora.App;

namespace Game.Wedding;

/// <summary>Painted papers that roll down behind people, one for each visit.</summary>
public sealed class StudioBackdrops : Component
{
    /// <summary>Of what stands before each paper.</summary>
    private static readonly Color[] Shades = [Color.Hex("#FBC6D2"), Color.Hex("#CDB8F2"), Color.Hex("#BFE6D8"), Color.Hex("#FFD9B0")];

    /// <summary>From here on a paper is out of sight.</summary>
    private const float Height = 3.4f;

    /// <summary>Of a paper in a photograph: a wide one of many people would show the walls beside it.</summary>
    private const float PhotographedSize = 1.15f;

    private const double DownSeconds = 0.6, UpSeconds = 0.3;

    private readonly List<SceneObject> _papers = [];
    private SceneObject? _shown;
    private float _size = 1;

    /// <summary>Goes with the paper that is down.</summary>
    public Color Shade => _shown is null ? Color.White : Shades[_papers.IndexOf(_shown)];

    public override void OnCreated()
    {
        for (var i = 1; i <= Shades.Length; i++)
        {
            var paper = SceneObject.Instantiate(Resources.Load<SceneObject>($"studio/backdrop_{i}")!, Object);
            paper.Transform.LocalPosition = new Vector3(0, Height, 0);
            paper.SetActive(false);
            _papers.Add(paper);
        }
    }

    /// <param name="isPhotographed">Until the picture is taken.</param>
    /// <param name="aside">So far to the right it hangs meanwhile.</param>
    public void Fit(bool isPhotographed, float aside = 0)
    {
        if (_shown is not { } paper) return;
        Resize(isPhotographed ? PhotographedSize : _size);
        paper.Transform.LocalPosition = paper.Transform.LocalPosition with { X = aside };
    }

    /// <summary>Softly as wide as for a photograph, so that a view of many people ends on paper as well; or as it was.</summary>
    public void Widen(bool isWide, double seconds)
    {
        if (_shown is not { } paper) return;
        Tweens.Value(_size, isWide ? PhotographedSize : 1, seconds, size => Resize(_size = size), paper).With(Ease.InOutSine);
    }

    private void Resize(float size) => _shown!.Transform.LocalScale = new Vector3(size, size, 1);

    public void ShowNext()
    {
        var next = Chance.One(_papers.FindAll(p => p != _shown));
        if (_shown is { } old)
        {
            Tweens.Cancel(old);
            Tweens.MoveLocalY(old, Height, UpSeconds).With(Ease.InSine).OnComplete(() => old.SetActive(false));
        }
        _shown = next;
        Tweens.Cancel(next);
        next.SetActive(true);
        Tweens.MoveLocalY(next, 0, DownSeconds).With(Ease.OutBounce);
        LumoAudio.PlaySound(GameAudioId.photos_woosh_103);
    }
}
