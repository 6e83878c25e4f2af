/*
 * Lists make-up and hair for the current person in tabs, and applies what is picked.
 * MakeCategories first loads the person's record through InitDatas, then InitItems fills the list
 * of a chosen tab from it. A pick for the face runs through OnItemClick, which stores it, paints
 * it and moves the mark. New hair is put on elsewhere and reported by a signal to
 * OnHairCategoryClick. Both ways use _effectControl, so whoever calls Create must set it before
 * the first pick.
 */
using System.Numerics;
using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.App;
using Lumora.Content;

namespace Game.Beauty;

/// <summary>All make-up for one person. What is picked is stored with the job before anybody hears of it.</summary>
public sealed class GameMakeupPopupView : BeautyPanel<MakeupCategoryButton>
{
    public const string TemplatePath = "makeup/MakeupPopup";

    /// <summary>So many things fill three rows. With a tenth, narrower ones lie three, four and three.</summary>
    private const int MostOfUsualSize = 9;

    /// <summary>Of a narrow card: its edges, and its picture, whose head has room around it or which fills a circle.</summary>
    private const float NarrowFrame = 0.75f, NarrowHead = 0.8f, NarrowCircle = 0.7f;

    private readonly GameMakeupData _makeupData = new();
    private readonly MakeupRoleUnit _makeupUnit = new();

    /// <summary>Shared with the job.</summary>
    private MakeupRoleData _makeupRoleData = null!;

    /// <summary>
    /// The marked button of the list now shown; null until Mark has run for that list.
    /// </summary>
    private MakeupItemButton? _selectButton;
    /// <summary>
    /// What the first open wish of the task names: either a whole category or one item. Null
    /// without a task or a target.
    /// </summary>
    private string? _targetDressId;
    /// <summary>
    /// Set once and not taken back, so one panel calls FaceFinished at most once.
    /// </summary>
    private bool _isHandShowing;

    [Inject] public GameCoupleControl CoupleControl { get; set; } = null!;
    [Inject] public LumoAssetControl AssetControl { get; set; } = null!;
    [Inject] public GameDressupItemBtnClickSignal DressupItemBtnClickSignal { get; set; } = null!;

    /// <summary>The scene's.</summary>
    public MakeupEffectControl _effectControl { get; set; } = null!;

    /// <summary>Hair, and something for the face.</summary>
    protected override int MostToTry => 2;

    /// <summary>Nobody is talked out of a headscarf or a turban.</summary>
    protected override bool IsOffered(MakeupCategoryButton category) =>
        category.CategoryData.Category is not (GameMakeupCategory.Hair or GameMakeupCategory.HairBoy)
        || RecordOf(RoleControl.CurRole)?.CharacterHairDatas.Exists(BasicDataConfig.CoveredHair.Contains) != true;

    protected override string ConfirmKey => "dressupClose";

    protected override (GameRoleDB? Girl, GameRoleDB? Boy) People => (RecordOf(CoupleControl.Girl), RecordOf(CoupleControl.Boy));

    public static GameMakeupPopupView Create(RoleGender gender, SceneObject uiParent)
    {
        // The gender is set right after loading, because the panel builds itself in its first
        // frame and then reads it for its categories and hair.
        var panel = LumoLoad.Instantiate<GameMakeupPopupView>(TemplatePath, uiParent, TransStayOption.Local)!;
        panel._curRoleGender = gender;
        return panel;
    }

    /// <summary>
    /// Null as soon as one link is missing: no person, no CharacterBindInfo or no record.
    /// </summary>
    private static GameRoleDB? RecordOf(LumoRoleEntity? person) => person?.Get<CharacterBindInfo>()?.GameRoleDB;

    protected override void AddListeners()
    {
        base.AddListeners();
        Listen(DressupItemBtnClickSignal, OnHairCategoryClick);
        Listen(TargetItemUsedSignal, PlayMakupGuide);
    }

    /// <summary>
    /// The enum's name, such as "Hair". OnHairCategoryClick compares it with the task's target, so
    /// renaming a category changes what matches.
    /// </summary>
    protected override string KeyOf(MakeupCategoryButton category) => category.CategoryData.Category.ToString();

    protected override IEnumerable<MakeupCategoryButton> MakeCategories()
    {
        InitDatas();
        // Select is lazy: a button comes into being when the caller reaches it, so going through
        // the result twice would make the tabs twice. A gender without a list throws here.
        return _makeupData.GetMakeupCategoryList(_curRoleGender)!.Select(c => MakeupCategoryButton.Create(c, _categoryScroll));
    }

    private void InitDatas()
    {
        // Needs a current person with a record and throws without one. The unit gets the same data
        // object that OnItemClick writes to, so both see each pick.
        _makeupRoleData = RecordOf(RoleControl.CurRole)!.MakeUpData;
        _makeupUnit.SetRole(RoleControl.CurRole!, _makeupRoleData);
        _targetDressId = TaskManager.GetCurSceneTaskItem(IsGirl)?.TaskTargetItems.FirstOrDefault()?.TargetItem;
    }

    protected override void InitItems(MakeupCategoryButton category)
    {
        var data = category.CategoryData;
        // The old mark belongs to the list shown before; Mark must not reach for it when it marks
        // the first button of the new one.
        _selectButton = null;
        var isHair = data.Category is GameMakeupCategory.Hair or GameMakeupCategory.HairBoy;
        if (isHair) InitHair();
        else InitMakeup(data);
        var grid = _itemScroll.GridGroup;
        // Counted after filling, as the layout depends on the number of cards: 9 stay in rows of
        // three at the usual size, 10 become staggered with a constraint of four.
        grid.Staggers = _itemScroll.Content.ChildCount > MostOfUsualSize;
        grid.SetInfo(grid.Staggers ? GameMakeupData.NarrowGrid : GameMakeupData.Grid);
        grid.ConstraintCount = grid.Staggers ? 4 : 3;
        if (!grid.Staggers) return;
        foreach (var card in _itemScroll.Content.GetAllInChildren<Image>(includeInactive: true)) card.Frame = NarrowFrame;
        var size = new Vector3(new Vector2(isHair ? NarrowHead : NarrowCircle), 1);
        // Only the picture that is dragged shrinks, not the whole button; each such button needs
        // its m_DragTrans here.
        foreach (var item in _itemScroll.Content.GetAllInChildren<LumoScrollDragButton>()) item.m_DragTrans!.Transform.LocalScale = size;
    }

    private void InitMakeup(GameMakeupCategoryData data)
    {
        // Index 0 stands for nothing stored. With a stored index of 3 the button whose item has
        // index 3 is marked; if no item has the index, none is.
        var selectedIndex = _makeupRoleData.GetItemData(data.Category)?.index ?? 0;
        foreach (var item in _makeupData.GetMakeupItemList(data.Category)!)
        {
            var button = MakeupItemButton.Create(data.ItemTemplatesPath, _itemScroll.Content);
            button.InitInfo(item, selectedIndex);
            button.onItemClick = OnItemClick;
            if (item.index == selectedIndex) Mark(button);
        }
    }

    private void InitHair()
    {
        var order = 0;
        foreach (var item in HairOf(GameDressupData.GetHolderType(_curRoleGender)!))
        {
            // Numbers the items from 0 in the order of the wardrobe, and writes the number into
            // the holder's own item, not into a copy.
            item.order = order++;
            var button = GameDressupItemButton.Create(GameDressupItemButton.TemplatePath, item, _itemScroll.Content);
            (button.CurRoleGender, button.OnItemClick) = (_curRoleGender, OnHairItemClick);
            button.InitInfo(item);
        }
    }

    /// <summary>
    /// Any missing holder, or a wardrobe without "hair", gives an empty list, so the tab is then
    /// empty instead of failing.
    /// </summary>
    private List<LumoRoleDressItemHolder> HairOf(string wardrobe) =>
        AssetControl.ConfigHolder?.GetRoleDressHolder(wardrobe)?.GetSceneHolder(wardrobe)?.CategoryItemHolderDic.GetValueOrDefault("hair") ?? [];

    /// <summary>
    /// Unmarks before it marks: if the old and the new button are the same one, it ends up marked.
    /// The other order would leave it bare.
    /// </summary>
    private void Mark(MakeupItemButton button)
    {
        _selectButton?.SetSelected(false);
        _selectButton = button;
        button.SetSelected(true);
    }

    /// <summary>
    /// The id is not needed, for the change itself arrives later through OnHairCategoryClick; here
    /// only the hint disappears.
    /// </summary>
    private void OnHairItemClick(string categoryId) => FirstWedding.TakeHandAway();

    private void OnItemClick(MakeupItemButton pBtn)
    {
        var item = new MakeupRoleItemData(pBtn.ItemData.category, pBtn.ItemData.index);
        // Storing comes before painting, so the job holds the pick whatever the stroke does. The
        // button sends its own signal after this method has returned.
        TaskRecordModel.Change(() => _makeupRoleData.SetItemData(item));
        // The item is put on inside the callback, so MakeupStroke decides when during the stroke
        // that happens.
        MakeupStroke.Paint(RoleControl.CurRole!, item, () => _makeupUnit.SetRoleItem(item));
        _effectControl.PlayEffect(item.category, RoleControl.CurRole!);
        Mark(pBtn);
        ShowFaces();
        OfferToGoOn();
        PlayMakupGuide();
    }

    /// <summary>Somebody has new hair; the wardrobe has stored it and told the task.</summary>
    private void OnHairCategoryClick(GameDressupItemButton button)
    {
        if (RoleControl.CurRole is not { } person) return;
        ShowFaces();
        OfferToGoOn();
        PlayMakupGuide();
        LumoAudio.PlaySound(GameAudioId.button_click_10);
        // Hair serves for the groom as well, since PlayEffect treats Hair and HairBoy alike.
        _effectControl.PlayEffect(GameMakeupCategory.Hair, person);
        var clip = person.Animation.CurPlayingClip?.Name;
        // A target such as "Hair" is met by any hairstyle, an item's id by that one alone. A wish
        // come true brings joy, unless the button is already selected or "du_like" is playing. Any
        // other pick gets an opinion, unless one is still playing.
        if (_targetDressId == KeyOf(m_SelectedCategoryButton!) || _targetDressId == button.DressupItemData.id)
        {
            if (!button.IsSelect && clip != "du_like") MakeupClips.Play(person, MakeupClips.Joy());
        }
        else if (!MakeupClips.IsOpinion(clip)) MakeupClips.Play(person, MakeupClips.Opinion());
    }

    /// <summary>Who has never changed to the other person is shown once how, when nothing is left to do here.</summary>
    private void PlayMakupGuide()
    {
        FirstWedding.TakeHandAway();
        // The hand has gone by now even if this returns. The flag is set only once the panel is
        // ready, so earlier picks don't use up the single showing.
        if (_isHandShowing || !IsReady) return;
        _isHandShowing = true;
        FirstWedding.FaceFinished(_curRoleGender);
    }
}
