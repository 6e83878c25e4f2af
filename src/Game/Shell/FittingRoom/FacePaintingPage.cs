using System.Numerics;
using Engine;
using Game.Stage;
using Lumora.App;
using Lumora.Content;
using Lumora.Kit;
using Zelvora.Contexts;

namespace Game.Shell;

/// <summary>A close look at the bride, whose face a finger paints. Touches beside the tools reach this page.</summary>
internal sealed class FacePaintingPage : GameView, IPointerDown, IPointerUp
{
    private const int CanvasSize = 512;

    /// <summary>How much of her the camera shows from the lower to the upper edge, in metres.</summary>
    private const float ViewHeight = 0.5f, Lens = 26;

    /// <summary>From the camera to the finger, well before her face.</summary>
    private const float GazeDistance = 0.5f;

    private readonly Dictionary<LumoMakeupItemData, LumoUINormalButton> _tools = [];
    private LumoMakeupControl _control = null!;
    private LumoMakeupItemData? _tool;
    private SceneObject? _view;
    private Animator _stillness = null!;
    private Gaze _gaze = null!;
    private bool _isPainting;

    [Inject] public LumoMakeupPaintSignal PaintSignal { get; set; } = null!;
    [Inject] public LumoMakeupPaintEndSignal PaintEndSignal { get; set; } = null!;

    /// <summary>Its signals and paints live as long as the page.</summary>
    public static void Open(SceneObject canvas, LumoRoleEntity person, Action closed)
    {
        LumoMainController.Instance.AddModule<LumoMakeupSceneModule, LumoMakeupSceneModule>();
        LumoRoot.BindValue<ILumoMakeupData>(new FacePaints());
        var glass = Ui.Group(canvas, "Painting");
        glass.Add<Image>(static i => i.Color = Color.Clear);
        var page = glass.Add<FacePaintingPage>();
        page.Show(person);
        Ui.Round(glass, "Leave painting", "round-sky", "back", 78, -78).OnClickEvent += _ =>
        {
            SceneObject.Destroy(glass);
            closed();
        };
        glass.FindBelow("Leave painting")!.Pin(0, 1);
        Ui.Round(glass, "Take off", "round-lilac", "undo", -78, -78).OnClickEvent += _ =>
            LumoRoot.GetInstance<MakeupClearSignal>().Dispatch(page._tool!.Category);
        glass.FindBelow("Take off")!.Pin(1, 1);
    }

    private void Show(LumoRoleEntity person)
    {
        foreach (var property in (string[])["_LayerTex1", "_DetailTex1", "_DetailTex2"])
            if (person.Body.GetRenderer(LumoRoleRendererID.Head)!.Material is { } skin && skin.GetTexture(property) is null)
                skin.SetTexture(property, new Texture(CanvasSize, CanvasSize));
        // She holds still; only her eyes follow the finger.
        person.Animation.CrossEnable = false;
        person.Animation.SwitchAnimation();
        (_stillness, _gaze) = (person.Animation.Get<Animator>()!, person.Object.GetOrAdd<Gaze>());
        _stillness.Speed = 0;
        _control = Object.Add<LumoMakeupControl>();
        _control.Init(person.Body);
        var eyes = (person.Body.GetBone(LumoRoleBoneID.Head) ?? person.Transform).Position + new Vector3(0, 0.06f, 0);
        _view = new SceneObject("Face camera");
        _view.Transform.LookFrom(eyes + person.Transform.Forward * (ViewHeight / 2 / MathF.Tan(Lens / 2 * MathF.PI / 180)), eyes);
        _view.Add<VirtualCamera>(static c => (c.Priority, c.FieldOfView) = (100, Lens));
        var shelf = Ui.Shelf(Object, 0, 84, 1000, 150, new Vector2(116));
        shelf.Object.Pin(0.5f, 0);
        var paints = LumoRoot.GetInstance<ILumoMakeupData>();
        foreach (var item in paints.GetCategoryList().Reverse().SelectMany(c => paints.GetItemList(c.Category)))
        {
            var button = Ui.Button<LumoUINormalButton>(shelf.Content, item.m_TexturePath, "card-white", 0, 0, 116, 116);
            Ui.Picture(button.Object, item.m_IconPaths[0], 0, 2, 88, 88);
            button.OnClickEvent += _ => Take(item);
            _tools.Add(item, button);
        }
        Take(_tools.Keys.First());
    }

    private void Take(LumoMakeupItemData item)
    {
        if (_tool is not null) _tools[_tool].MainImage!.Color = Color.White;
        _tools[item].MainImage!.Color = Color.Hex("#FFD9E4");
        _tool = item;
        _control.SetCategoryData(LumoRoot.GetInstance<ILumoMakeupData>().GetCategoryData(item.Category)!);
        _control.SetItemData(item);
    }

    public void OnPointerDown(PointerEvent e) => _isPainting = true;

    public void OnPointerUp(PointerEvent e)
    {
        _isPainting = false;
        Cream.OnPaintEnd();
        PaintEndSignal.Dispatch(_tool!.Category);
    }

    private LumoMakeupControlExecutorBase Cream => _control.ControlExecutorDic[LumoMakeupPaintLayer.Head_Layer3];

    public override void OnFrame()
    {
        _gaze.Target = _isPainting ? Camera.Main!.ScreenToWorld(new Vector3(Input.Pointer, GazeDistance)) : null;
        if (!_isPainting) return;
        // Water also takes the cream off.
        var rinses = _tool!.Category == LumoMakeupCategory.Painting;
        Cream.PaintKit!.IsEraseMode = rinses;
        if (rinses) Cream.OnPaint(Input.Pointer);
        PaintSignal.Dispatch(Input.Pointer, _tool.Category);
    }

    public override void OnDestroyed()
    {
        base.OnDestroyed();
        _control.Clear();
        SceneObject.Destroy(_view);
        (_stillness.Speed, _gaze.Target) = (1, null);
        LumoRoot.Unbind<ILumoMakeupData>();
        LumoMainController.Instance.RemoveModule<LumoMakeupSceneModule>();
    }
}
