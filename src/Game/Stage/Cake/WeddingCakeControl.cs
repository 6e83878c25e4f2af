using System.Numerics;
using Engine;
using Game.Jobs;
using Lumora.App;
using Lumora.Content;

namespace Game.Stage;

/// <summary>A cake put together from its design: tiers with icing, patterns, treats, ribbons and a topper. It shares the design with whoever changes it.</summary>
public sealed class WeddingCakeControl : Component
{
    private const double SparkleSeconds = 1.5;

    private const double IcingSeconds = 10 * Squash.FrameSeconds;

    private const float LongestDrip = 0.05f;

    /// <summary>In degrees.</summary>
    private const float SliceWidth = 52;

    /// <summary>The only tier whose middle has a notch; a topper stands before it.</summary>
    private const int Heart = 4;

    private const float BeforeNotch = 0.03f;

    /// <summary>The topper follows the hop of what it stands on.</summary>
    private const int TopperLate = 2;

    public static readonly Color Pink = Color.Hex("#FFA8C0");

    /// <summary>Of what is stirred into its cream, by the icing's colour: plain dough, vanilla and the rainbow go with pink.</summary>
    private static readonly Color[] Swirls =
    [
        Pink, Pink, Pink, Color.Hex("#FFD06A"), Color.Hex("#8FD9BF"), Color.Hex("#94C8F2"), Color.Hex("#C3A3EC"), Color.Hex("#AA6B47"), Pink,
    ];

    private readonly List<Renderer> _tiers = [], _patterns = [];
    private readonly List<SceneObject> _treats = [], _ribbons = [], _toppers = [];
    private CakeData _design = null!;
    private IReadOnlyList<int> _shapes = [];
    private SceneObject _body = null!, _top = null!;
    private Tween? _icing;

    /// <summary>What shows in the cream on whoever gets a piece in the face.</summary>
    public Color Swirl => Swirls[_design.GetIndex(CakeCategory.Color)];

    public static WeddingCakeControl Create(CakeData design, SceneObject parent)
    {
        var cake = new SceneObject("cake_" + design.GetIndex(CakeCategory.Shape).Padded(3), parent).Add<WeddingCakeControl>();
        (cake._body, cake._top) = (new SceneObject("body", cake.Object), new SceneObject("top", cake.Object));
        cake.SetCakeData(design);
        if (cake._shapes[^1] == Heart) cake._top.Transform.LocalPosition = new(0, 0, BeforeNotch);
        cake.Build();
        return cake;
    }

    /// <summary>On the plate that belongs to it.</summary>
    public static WeddingCakeControl CreateOnStand(CakeData design, SceneObject parent)
    {
        CakeStageControl.Create(parent).SetStage(CakeConfigData.GetShapeArray(design.GetIndex(CakeCategory.Shape))[0]);
        return Create(design, parent);
    }

    public void SetCakeData(CakeData design) => (_design, _shapes) = (design, CakeConfigData.GetShapeArray(design.GetIndex(CakeCategory.Shape)));

    private void Build()
    {
        InitShape();
        UpdateColor();
        Update2D();
        UpdateTop();
        UpdateRibbon();
        Update3D();
    }

    private void InitShape()
    {
        for (var tier = 1; tier <= 3; tier++)
        {
            var shape = _shapes[tier - 1];
            AddRenderer(_tiers, $"shape/cakedesign_cake_{shape.Padded(3)}_{tier.Padded(2)}");
            AddRenderer(_patterns, $"2D/cakedesign_decoration_2d_{shape.Padded(3)}_{tier.Padded(2)}");
        }
        foreach (var tier in _tiers) tier.Material!.Shader = "Icing";
    }

    /// <summary>Shows what the design now says of a part; another shape needs a new cake.</summary>
    public void UpdatePart(CakeCategory category)
    {
        switch (category)
        {
            case CakeCategory.Color:
                UpdateColor();
                break;
            case CakeCategory.Decoration_2D:
                Update2D();
                break;
            case CakeCategory.Decoration_3D:
                Update3D();
                break;
            case CakeCategory.Ribbon:
                UpdateRibbon();
                break;
            case CakeCategory.Top:
                UpdateTop();
                break;
        }
    }

    /// <summary>Colour 0 is plain dough.</summary>
    public void UpdateColor()
    {
        foreach (var tier in _tiers) tier.Material!.SetTexture("_before", tier.Material.Texture);
        for (var i = 0; i < _tiers.Count; i++) Ice(_tiers[i], i);
    }

    /// <summary>Something else, such as a piece of it, becomes as colourful as one of the cake's tiers.</summary>
    public void Ice(Renderer thing, int tier = 0)
    {
        var index = _design.GetIndex(CakeCategory.Color);
        SetPicture(thing, index > 0 ? $"color/cakedesign_cake_{_shapes[tier].Padded(3)}_{index.Padded(3)}" : $"color/cakedesign_embryo_{_shapes[tier].Padded(2)}");
    }

    /// <summary>The pattern on the icing.</summary>
    public void Update2D()
    {
        var index = _design.GetIndex(CakeCategory.Decoration_2D);
        foreach (var pattern in _patterns)
        {
            pattern.Object.SetActive(index > 0);
            if (index > 0) SetPicture(pattern, $"2D/mat/cakedesign_decoration_2d_{index.Padded(3)}");
        }
    }

    /// <summary>Treats lie on the two upper tiers.</summary>
    public void Update3D() =>
        Replace(_treats, CakeCategory.Decoration_3D, [1, 2], (q, n) => $"3D/cakedesign_decoration_3d_{q.Padded(3)}_{_shapes[n].Padded(3)}_{n.Padded(2)}");

    public void UpdateRibbon() =>
        Replace(_ribbons, CakeCategory.Ribbon, [1, 2, 3], (r, tier) => $"ribbon/ribbon_{r.Padded(3)}_{_shapes[tier - 1].Padded(3)}_{tier.Padded(2)}");

    public void UpdateTop() => Replace(_toppers, CakeCategory.Top, [1], static (p, _) => $"top/decoration_topper_{p.Padded(3)}");

    /// <summary>The cake gives a hop, new icing runs down, and what was put on it sparkles.</summary>
    public void PlayEffect(CakeCategory category)
    {
        Squash.Play(_body);
        Squash.Play(_top, TopperLate);
        if (category == CakeCategory.Color) PourIcing();
        var path = category switch
        {
            CakeCategory.Decoration_2D => "cakeparticle_ribbon_01",
            CakeCategory.Decoration_3D => "cakeparticle_ribbon_02",
            CakeCategory.Ribbon => "cakeparticle_ribbon_03",
            CakeCategory.Top => "cake_particle_01",
            _ => "",
        };
        if (path.Length == 0 || LumoLoad.Instantiate(path, Object, TransStayOption.Local) is not { } sparkles) return;
        Tweens.Call(SparkleSeconds, () => SceneObject.Destroy(sparkles), sparkles);
    }

    /// <summary>Over all tiers, from the top.</summary>
    private void PourIcing()
    {
        var places = _tiers.ConvertAll(static t => t.WorldBounds);
        if (places.Count == 0) return;
        var (top, foot) = (places.Max(static b => b.Max.Y), places.Min(static b => b.Min.Y) - LongestDrip);
        _icing?.Cancel();
        ShowIcing(top);
        _icing = Tweens.Value(top, foot, IcingSeconds, ShowIcing, this);
    }

    private void ShowIcing(float edge)
    {
        foreach (var tier in _tiers) tier.Material!.SetFloat("_edge", edge);
    }

    /// <summary>Somebody takes a slice out of the tier below the upper one, with what is on it or leans against it.</summary>
    /// <param name="direction">Where it lay, in degrees from the front to the right of whoever looks at the cake.</param>
    /// <param name="count">Of slices side by side.</param>
    public void TakeSlice(float direction, int count = 1)
    {
        var cut = new CakeCut(direction, SliceWidth * count);
        if (_tiers[1] is MeshRenderer tier && Resources.Load<Texture>("color/cakedesign_embryo_01") is { } dough) cut.Open(tier, dough);
        if (_patterns[1] is MeshRenderer pattern) cut.Open(pattern);
        foreach (var trimming in _treats.Concat(_ribbons.Skip(1).Take(1)))
            if (trimming.GetInChildren<MeshRenderer>() is { } renderer) cut.Open(renderer);
    }

    private void AddRenderer(List<Renderer> list, string path)
    {
        if (LumoLoad.Instantiate(path, _body, TransStayOption.Local)?.GetInChildren<Renderer>() is { } renderer) list.Add(renderer);
    }

    private static void SetPicture(Renderer renderer, string path)
    {
        if (Resources.Load<Texture>(path) is { } picture) renderer.Material!.Texture = picture;
    }

    private void Replace(List<SceneObject> parts, CakeCategory category, int[] places, Func<int, int, string> path)
    {
        foreach (var part in parts) SceneObject.Destroy(part);
        parts.Clear();
        var index = _design.GetIndex(category);
        if (index is < 1 or > 8) return;
        foreach (var place in places)
            if (LumoLoad.Instantiate(path(index, place), category == CakeCategory.Top ? _top : _body, TransStayOption.Local) is { } part) parts.Add(part);
    }
}
