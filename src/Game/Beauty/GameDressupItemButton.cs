using System.Numerics;
using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.App;
using Lumora.Content;

namespace Game.Beauty;

/// <summary>
/// A thing to wear: clothes in the dressing rooms, hair at make-up. Tapped, or pulled out of its list onto the person, it is put on. Worn
/// things come off at a tap, except what nobody goes without: hair, a dress, shoes. Every button follows what the person wears.
/// </summary>
public sealed class GameDressupItemButton : LumoScrollDragButton
{
    public const string TemplatePath = "button/dressupItem";

    private const string Hair = "hair";

    /// <summary>Of the template.</summary>
    private static readonly Vector3 Size = new(1.2f, 1.2f, 1);

    /// <summary>White veils need a darker edge than white; a stronger one would make all clothes look alike.</summary>
    private static readonly Color EdgeColor = Color.Hex("#DCCBE8");

    /// <summary>Young children tap twice at whatever they like. The second tap of such a pair takes nothing off.</summary>
    private const double PairSeconds = 0.7;

    private bool _isChanging;

    /// <summary>When it was last chosen to be worn.</summary>
    private double _chosenAt = double.NegativeInfinity;

    [Setting] public Image _icon = null!;
    [Setting] public Image _iconOutline = null!;

    /// <summary>Seen while the thing is worn.</summary>
    [Setting] public Image _selectIcon = null!;

    [Inject] public LumoRoleControl RoleControl { get; set; } = null!;
    [Inject] public GameDressupItemBtnClickSignal DressupItemBtnClickSignal { get; set; } = null!;
    [Inject] public LumoGlobalData GlobalData { get; set; } = null!;
    [Inject] public LumoDressStateModel DressStateModel { get; set; } = null!;
    [Inject] public Wardrobe Wardrobe { get; set; } = null!;

    public LumoRoleDressItemHolder DressupItemData { get; private set; } = null!;

    /// <summary>Whose list it is in; to be set before <see cref="InitInfo"/>, like the next two.</summary>
    public RoleGender CurRoleGender { get; set; }

    /// <summary>Bridesmaid or best man.</summary>
    public bool IsSecondaryRole { get; set; }

    /// <summary>Only asked at make-up; in dressing rooms everything has an outline.</summary>
    public bool IsIconNeedOutline { get; set; }

    /// <summary>Worn, as of the last look.</summary>
    public bool IsSelect { get; private set; }

    /// <summary>None: nothing is locked here.</summary>
    public GameButtonStateControl? ButtonState { get; private set; }

    /// <summary>Gets the item's category at each click, before anything changes.</summary>
    public Action<string>? OnItemClick { get; set; }

    public Action? OnItemDrag { get; set; }

    public string CategoryId => DressupItemData.LinkedDressItemHolder?.Category?.id ?? "";

    private LumoRoleDress? Dress => RoleControl.CurRole?.Dress;

    /// <summary>What is worn wants to go nowhere.</summary>
    public override Vector2? Goal => IsSelect ? null : base.Goal;

    public static GameDressupItemButton Create(string path, LumoRoleDressItemHolder item, SceneObject parent) =>
        LumoLoad.Instantiate<GameDressupItemButton>(path, parent, TransStayOption.Local)!;

    protected override void AddListeners()
    {
        base.AddListeners();
        Listen(DressupItemBtnClickSignal, _ => ChangeStatus());
    }

    public void InitInfo(LumoRoleDressItemHolder item)
    {
        (DressupItemData, Object.Name) = (item, item.id);
        m_Goal = BeautyTemplates.PlaceOf(RoleControl.CurRole);
        // Hair is shown as it would look on them.
        if (CategoryId == Hair && RoleControl.CurRole?.Get<CharacterBindInfo>() is { GameRoleDB: var person }) _icon.Sprite = FacePictures.WithHair(person, item.id);
        else item.LinkedDressItemHolder?.LoadIconImage(_icon, nativeSize: false);
        var isMakeup = GlobalData.CurSceneID == LumoSceneID.MakeUp;
        ShowOutline(!isMakeup || IsIconNeedOutline);
        Resize(Size);
        ChangeStatus();
        ButtonState = GetInChildren<GameButtonStateControl>(includeInactive: true);
        ButtonState?.InitState(new LumoLockableItemData { itemId = item.id }, DressStateModel);
    }

    private void ShowOutline(bool isNeeded)
    {
        var path = DressupItemData.LinkedDressItemHolder?.spriteHolders.FirstOrDefault()?.assetPath.Split('.')[0];
        var isShown = isNeeded && path is not null && !WantitemTip.GetFixedDressId().Contains(DressupItemData.id);
        _iconOutline.Object.SetActive(isShown);
        if (isShown) (_iconOutline.Sprite, _iconOutline.Color) = (Resources.Load<Sprite>(path + "_a"), EdgeColor);
    }

    /// <summary>A tie counts in both of its forms.</summary>
    private void ChangeStatus()
    {
        IsSelect = Dress is { } dress && LooseTies.WithVariants([DressupItemData.id]).Exists(dress.ItemIsDressed);
        _selectIcon.Object.SetActive(IsSelect);
    }

    protected override void OnClick()
    {
        base.OnClick();
        if (_isChanging || IsSelect && Time.Now - _chosenAt < PairSeconds) return;
        OnItemClick?.Invoke(CategoryId);
        if (!IsSelect) PutOn();
        else if (DressupItemData.LinkedDressItemHolder is not { IsMain: true }) Change(person => Wardrobe.TakeOff(person, DressupItemData.id, Tell));
        else if (CategoryId != Hair) ChooseAnew();
    }

    protected override void OnQVDragStart(PointerEvent e)
    {
        base.OnQVDragStart(e);
        OnItemDrag?.Invoke();
    }

    protected override bool OnDrop(Vector2 screen)
    {
        if (!base.OnDrop(screen)) return false;
        if (_isChanging || IsSelect) return true;
        OnItemClick?.Invoke(CategoryId);
        PutOn();
        return true;
    }

    private void PutOn() => Change(person =>
    {
        _chosenAt = Time.Now;
        Wardrobe.Wear(person, DressupItemData.id, Tell);
    });

    /// <summary>
    /// Taken off, it would make way for something that nobody has tapped. They may have come in it, and only now it is chosen: that can be
    /// what a wish asks for, and is answered like something new.
    /// </summary>
    private void ChooseAnew() => Change(person =>
    {
        IsSelect = false;
        Wardrobe.Wear(person, DressupItemData.id, Tell);
    });

    private void Change(Action<LumoRoleEntity> change)
    {
        if (RoleControl.CurRole is not { } person) return;
        _isChanging = true;
        change(person);
    }

    /// <summary>It may have left its list by now; the scene wants to know all the same.</summary>
    private void Tell()
    {
        _isChanging = false;
        DressupItemBtnClickSignal.Dispatch(this);
    }
}
