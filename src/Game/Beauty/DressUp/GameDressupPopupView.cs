/*
 * The panel from which one person is dressed: a row of categories, and below the chosen one its
 * clothes or bouquets. Create sets whom it is for, then the base panel asks for the categories
 * through MakeCategories and for their things through InitItems. Taps on bouquets are handled
 * here, while those on clothes arrive by signal. Each change of category also decides whether the
 * camera comes near and whether the dress is lifted, and two flags remember this until the next
 * category or the change to the other person.
 */
using System.Collections;
using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.App;
using Lumora.Content;

namespace Game.Beauty;

/// <summary>All clothes for one person, and flowers for the bridesmaid. Small things bring the camera near; for shoes the bride lifts her dress.</summary>
public sealed class GameDressupPopupView : BeautyPanel<GameDressupCategoryButton>
{
    public const string TemplatePath = "dressupPopup";

    public const string Shoes = "shoes";
    private const string Bouquets = "bouquets", BridesmaidHolder = "bridemaids";

    /// <summary>So many things lie above the button that leads on. Of more, all are low enough for a third row.</summary>
    private const int MostOfUsualSize = 6;

    private const float LowCell = 127, LowPicture = 0.88f;

    /// <summary>A hanger, and folds.</summary>
    private const string RailSound = GameAudioId.button_click_11;

    private const float CatchSeconds = 0.13f;

    private readonly GameDressupData _dressupData = new();
    /// <summary>
    /// Clothes of the shown category only. InitItems empties it, and bouquets never enter it.
    /// </summary>
    private readonly List<GameDressupItemButton> _buttonList = [];
    /// <summary>
    /// Empty until MakeCategories fills it; a category that is missing here shows no things.
    /// </summary>
    private IReadOnlyDictionary<string, List<LumoRoleDressItemHolder>> _categoryItemDic = new Dictionary<string, List<LumoRoleDressItemHolder>>();
    private bool _isSecondaryRole;
    private MakeupItemButton? _selectButton;

    /// <summary>The bride holds her dress up.</summary>
    private bool _isShoes;

    /// <summary>The camera is near.</summary>
    private bool _isNeedGoStraightToBoyPos;

    /// <summary>The panel's shape. Rays into the scene never meet it, only those that are sent to itself.</summary>
    [Setting] public Collider _popupCollider = null!;

    [Setting] public string _itemTemplatePath = GameDressupItemButton.TemplatePath;

    [Inject] public GameDressupCategoryBtnClickSignal DressupCategoryBtnClickSignal { get; set; } = null!;
    [Inject] public GameDressupZoomCameraSignal ZoomCameraSignal { get; set; } = null!;
    [Inject] public GameDressupItemBtnClickSignal DressupItemBtnClickSignal { get; set; } = null!;
    [Inject] public LumoAssetControl AssetControl { get; set; } = null!;
    [Inject] public DressupTools DressupTools { get; set; } = null!;

    public Collider GetPopupCollider => _popupCollider;

    protected override string ConfirmKey => "dressupVbutton";

    /// <summary>
    /// Without a current task there is nobody: both are null.
    /// </summary>
    protected override (GameRoleDB? Girl, GameRoleDB? Boy) People => TaskRecordModel.CurSelectTask is not { } job ? (null, null)
        : _isSecondaryRole ? (job.GameSecondaryRoleDb.BridesmaidData, job.GameSecondaryRoleDb.GroomsmanData)
        : (job.GetRole(GameRoleID.Girl), job.GetRole(GameRoleID.Boy));

    public static GameDressupPopupView Create(RoleGender gender, SceneObject parent, bool isSecondaryRole)
    {
        // Gender and role are set right after instantiation, since categories, labels and people
        // all depend on them.
        var panel = LumoLoad.Instantiate<GameDressupPopupView>(TemplatePath, parent, TransStayOption.Local)!;
        (panel._curRoleGender, panel._isSecondaryRole) = (gender, isSecondaryRole);
        return panel;
    }

    protected override void AddListeners()
    {
        base.AddListeners();
        Listen(DressupItemBtnClickSignal, button =>
        {
            // The signal comes while IsSelect still tells the state before the tap: false means
            // that the thing is being put on. Taking something off offers nothing.
            if (!button.IsSelect) OfferToGoOn();
        });
    }

    protected override string KeyOf(GameDressupCategoryButton category) => category.DressupCategoryData.CategoryID;

    protected override IEnumerable<GameDressupCategoryButton> MakeCategories()
    {
        UpdateLabelText();
        // Looked up before any button exists, because InitItems reads it for the chosen category.
        // The buttons themselves are created lazily, as the caller goes through the result, so it
        // should go through only once.
        _categoryItemDic = ItemsByCategory();
        return _dressupData.GetCategoryDataList(_curRoleGender, _isSecondaryRole)!
            .Select(c => GameDressupCategoryButton.Create(_dressupData, c.CategoryID, _categoryScroll));
    }

    private void UpdateLabelText()
    {
        var (girl, boy) = _isSecondaryRole ? ("txt_role_women", "txt_role_men") : ("txt_role_bride", "txt_role_groom");
        foreach (var tab in (ReadOnlySpan<RoleTab>)[_girlButton, _girlHideButton]) tab.Label(LumoLocalization.Get(girl));
        foreach (var tab in (ReadOnlySpan<RoleTab>)[_boyButton, _boyHideButton]) tab.Label(LumoLocalization.Get(boy));
    }

    /// <summary>What the bridesmaid has no own things for, she borrows from the bride.</summary>
    private IReadOnlyDictionary<string, List<LumoRoleDressItemHolder>> ItemsByCategory()
    {
        if (!_isSecondaryRole || !IsGirl) return Offers(GameDressupData.GetHolderType(_curRoleGender)!);
        var own = Offers(BridesmaidHolder);
        // TryAdd goes by whole categories: if she has two pairs of shoes of her own, she sees
        // those two and none of the bride's.
        foreach (var (category, items) in Offers(GameDressupData.GetHolderType(RoleGender.Female)!)) own.TryAdd(category, items);
        return own;
    }

    /// <summary>
    /// The name serves twice, for the dress holder and for the scene holder in it. If any step
    /// finds nothing, the result is an empty dictionary.
    /// </summary>
    private OrderedDictionary<string, List<LumoRoleDressItemHolder>> Offers(string holder) =>
        AssetControl.ConfigHolder?.GetRoleDressHolder(holder)?.GetSceneHolder(holder)?.CategoryItemHolderDic ?? [];

    protected override void InitItems(GameDressupCategoryButton category)
    {
        var id = KeyOf(category);
        _buttonList.Clear();
        // The marked button belonged to the former category, and Mark must not touch it any more.
        _selectButton = null;
        _itemScroll.m_GridGroup.SetInfo(GameDressupData.GetGridInfo(id));
        if (id == Bouquets) InitBouquets();
        else InitDress(_categoryItemDic.GetValueOrDefault(id) ?? []);
    }

    private void InitDress(List<LumoRoleDressItemHolder> items)
    {
        for (var i = 0; i < items.Count; i++)
        {
            // The place in the list becomes the order, from 0, before the button is made from the
            // item.
            items[i].order = i;
            var button = GameDressupItemButton.Create(_itemTemplatePath, items[i], _itemScroll.Content);
            (button.CurRoleGender, button.IsSecondaryRole) = (_curRoleGender, _isSecondaryRole);
            button.InitInfo(items[i]);
            button.clickAudio = RailSound;
            (button.OnItemClick, button.OnItemDrag) = (OnItemClick, OnDressScrollDrag);
            _buttonList.Add(button);
        }
        // Six things keep the usual size; a seventh makes all of them lower.
        if (items.Count > MostOfUsualSize) LowerItems(LowCell, LowPicture);
        // The guide points at the first thing that is not worn yet. If all are worn, there is no
        // spot.
        if (_buttonList.Find(static b => !b.IsSelect) is { } free)
            free.Object.Add<GuideSpot>(s => s.point = IsGirl ? FtueSubStep.FtueSub_dressup_item : FtueSubStep.FtueSub_dressup_item_boy);
    }

    private void InitBouquets()
    {
        foreach (var bouquet in GameDressupData.GetBridemaidsBouquets())
        {
            var button = MakeupItemButton.Create("templates/Dressupup_Item_Bouquets", _itemScroll.Content);
            button.InitInfo(bouquet, 1);
            button.onItemClick = OnBouquetsItemClick;
            // Shows the choice that is stored in the task, so it is marked again when the panel is
            // rebuilt.
            if (bouquet.index == TaskRecordModel.CurSelectTask?.BouquetIndex) Mark(button);
        }
    }

    private void Mark(MakeupItemButton button)
    {
        // The old mark goes first, so a second tap on the same button still leaves it marked.
        _selectButton?.SetSelected(false);
        _selectButton = button;
        button.SetSelected(true);
    }

    private void OnBouquetsItemClick(MakeupItemButton button)
    {
        if (RoleControl.CurRole is not { } person) return;
        // The callback runs only if flowers really came into the hand; for index 0 or a missing
        // model neither animation nor task changes. Marking, reporting and the offer below happen
        // in any case.
        DressupTools.AddBouquets(person, button.ItemData.index, () =>
        {
            // If the clip is already playing, only the flowers are exchanged and the movement goes
            // on.
            if (person.Animation.CurPlayingClip?.Name != "du_bouquet") Smell(person);
            TaskRecordModel.Change(() => TaskRecordModel.CurSelectTask!.BouquetIndex = button.ItemData.index);
        });
        Mark(button);
        // For the bridesmaid this becomes TaskType.Bridesmaids with the key "bouquets".
        DressupTools.UseItem(_curRoleGender, _isSecondaryRole, KeyOf(m_SelectedCategoryButton!));
        OfferToGoOn();
    }

    /// <summary>Both hands are at the flowers at once, wherever they have been.</summary>
    private static void Smell(LumoRoleEntity person)
    {
        // Holds for this one Play: it is set before and cleared right after, so that later clips
        // blend as usual.
        person.Animation.CrossSeconds = CatchSeconds;
        person.Animation.Play(AnimationConfig.DU_BOUQUET_PLAYER01);
        person.Animation.CrossSeconds = null;
    }

    protected override void OnCategoryChosen(GameDressupCategoryButton category) => DressupCategoryBtnClickSignal.Dispatch(category);

    protected override void OnCategoryChanged(GameDressupCategoryButton category) => ShowWorn(KeyOf(category));

    /// <summary>
    /// The scene manager asks the same question to place the wish bubble, so both agree on what is
    /// near.
    /// </summary>
    public static bool IsSeenFromNear(string category) => category is Shoes or "necklaces" or "earrings" or "tie";

    /// <summary>Things can be touched all the time, whatever the camera does meanwhile. Her dress comes down while it leaves the shoes.</summary>
    private void ShowWorn(string category)
    {
        // Set anew for each category. From shoes to necklaces it stays true, yet the dress comes
        // down, because that hangs on _isShoes alone.
        _isNeedGoStraightToBoyPos = IsSeenFromNear(category);
        if (category == Shoes && RoleControl.CurRole is { } person && Hem.HidesShoes(person)) LiftDress(person.Animation);
        else if (_isShoes) PutDownGirlDress();
        ZoomCameraSignal.Dispatch(category);
    }

    /// <summary>The shoes are out when the camera arrives.</summary>
    private void LiftDress(QVCharacterAnimation person)
    {
        // Automatic switching stays off for as long as the dress is up; PutDownGirlDress turns it
        // on again.
        _isShoes = true;
        person.AutoSwitchEnable = false;
        person.Play(AnimationConfig.DU_JOIN01_PLAYER01);
    }

    private void PutDownGirlDress()
    {
        // Cleared even if nobody is there to play the clip, so the dress is not put down twice.
        _isShoes = false;
        if (RoleControl.CurRole?.Animation is not { } person) return;
        person.AutoSwitchEnable = true;
        person.Play(AnimationConfig.DU_JOIN02_PLAYER01);
    }

    /// <summary>The other person comes to the front: this one leaves the close-up in order.</summary>
    public void SwitchGenderHandle()
    {
        // Must be called while the leaving person is still RoleControl.CurRole. Returning early
        // leaves no dress lifted, since _isShoes is only ever true together with the near view.
        if (!_isNeedGoStraightToBoyPos) return;
        // Sent for either person, in spite of its name.
        ZoomCameraSignal.Dispatch("resetBoyCameraPos");
        if (IsGirl && _isShoes) PutDownGirlDress();
    }

    public override IEnumerator ShowPanel()
    {
        // The base has to finish first, so his clothes are announced only once the panel is shown.
        yield return StartRoutine(base.ShowPanel());
        if (!IsGirl) FirstWedding.HisClothesShown();
    }

    public void PlayGuide() => FirstWedding.ClothesShown();

    private void OnDressScrollDrag() => FirstWedding.TakeHandAway();

    /// <summary>
    /// Also passes on whether the grey confirm button is showing at the time of the tap.
    /// </summary>
    private void OnItemClick(string categoryId) => FirstWedding.ClothesTried(_curRoleGender, categoryId, _vButtonGrey.ActiveSelf);

    protected override void OnConfirm() => FirstWedding.DressingFinished();
}
