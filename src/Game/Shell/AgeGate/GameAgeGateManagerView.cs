using System.Globalization;
using System.Numerics;
using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.App;
using Zelvora.ZVPlugins;

namespace Game.Shell;

/// <summary>
/// A wheel of ages without an end. It follows the roller, a place without a picture that always returns to the middle: whatever lies there
/// when it sets out comes along.
/// </summary>
public sealed class GameAgeGateManagerView : LumoGenericPopupBase
{
    private const int NoAge = -1, SkipAge = 11;
    private const double ScaleSeconds = 0.4;
    private const float AtRest = 0.05f;

    private static readonly Color fromColor = Color.White.WithAlpha(0.5f), toColor = Color.White;

    [Setting] public int minAge;
    [Setting] public int maxAge = 99;

    /// <summary>The ages hang below it.</summary>
    [Setting] public SceneObject scrollRect = null!;

    /// <summary>Template of an age: a text, and a <see cref="GameAgeGateDragView"/>.</summary>
    [Setting] public string itemTemplate = "";

    [Setting] public float itemSizeY = 60;
    [Setting] public SceneObject dragRolerTrans = null!;

    /// <summary>Covers the OK button while no age is chosen.</summary>
    [Setting] public SceneObject disableOkButton = null!;

    /// <summary>Takes drags beside the ages.</summary>
    [Setting] public SceneObject imageBgUI = null!;

    [Setting] public SceneObject? m_SkipButton;

    /// <summary>Shares of the way a second.</summary>
    [Setting] public float clickScrollSpeed = 15;

    [Setting] public float dragScrollSpeed = 15;

    /// <summary>How far the wheel goes on after a drag, for each unit of its last frame.</summary>
    [Setting] public float dragFactor = 10;

    private readonly List<(SceneObject Item, Text Text, int Age)> ageGateItemList = [];
    private bool clickToScrollItems, dragToScrollitems;

    /// <summary>In the middle; -1 for none. Before the wheel was moved it is a guess, for who leaves with the back key.</summary>
    public int curAge { get; private set; } = 6;

    public float limitPosY { get; private set; }

    public float totalLengthY { get; private set; }

    protected override void OnRegister()
    {
        base.OnRegister();
        MakeWheel();
        m_SkipButton?.SetActive(false);
    }

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        ListenTo(imageBgUI.Get<GameAgeGateDragView>()!);
    }

    private void MakeWheel()
    {
        for (var age = minAge; age <= maxAge; age++)
        {
            if (age == 1) AddItem(NoAge);
            AddItem(age);
        }
        limitPosY = itemSizeY * (ageGateItemList.Count + 2) * 0.5f;
        totalLengthY = itemSizeY * ageGateItemList.Count + 1;
        Roller = 0;
        MoveItems(0);
        disableOkButton.SetActive(true);
    }

    private void AddItem(int age)
    {
        var item = SceneObject.Instantiate(Resources.Load<SceneObject>(itemTemplate)!, scrollRect);
        item.Name = $"{itemTemplate}_{(age == NoAge ? 1 : age).ToString(CultureInfo.InvariantCulture)}";
        item.Rect!.Size = item.Rect.Size with { Y = itemSizeY };
        item.Rect.AnchoredPosition = new Vector2(0, -itemSizeY * ageGateItemList.Count);
        var text = item.GetInChildren<Text>()!;
        text.Content = age == NoAge ? "--" : age.ToString(CultureInfo.InvariantCulture);
        var touch = item.Get<GameAgeGateDragView>()!;
        touch.targetAge = age;
        touch.onClickSignal.AddListener(ClickItem);
        ListenTo(touch);
        ageGateItemList.Add((item, text, age));
    }

    private void ListenTo(GameAgeGateDragView touch)
    {
        touch.onBeginDragSignal.AddListener(BeginDrag);
        touch.onDragSignal.AddListener(Drag);
        touch.onEndDragSignal.AddListener(EndDrag);
    }

    private float Roller
    {
        get => dragRolerTrans.Rect!.AnchoredPosition.Y;
        set => dragRolerTrans.Rect!.AnchoredPosition = new Vector2(0, value);
    }

    private static float HeightOf(SceneObject item) => item.Rect!.AnchoredPosition.Y;

    private void MoveItems(float way)
    {
        foreach (var (item, text, _) in ageGateItemList)
        {
            var y = HeightOf(item) + way;
            if (y < -limitPosY) y += totalLengthY;
            else if (y > limitPosY) y -= totalLengthY;
            item.Rect!.AnchoredPosition = new Vector2(0, y);
            var away = Math.Clamp(MathF.Abs(y) / itemSizeY, 0, 1);
            text.Transform.LocalScale = new Vector3(1.2f - 0.2f * away);
            text.Color = Color.Lerp(toColor, fromColor, away);
        }
    }

    private void FindAge()
    {
        curAge = ageGateItemList.MinBy(static i => MathF.Abs(HeightOf(i.Item))).Age;
        disableOkButton.SetActive(curAge < 0);
    }

    private void ClickItem(SceneObject item)
    {
        Roller = HeightOf(item);
        (dragToScrollitems, clickToScrollItems) = (false, Roller != 0);
    }

    private void ClickArrow(float way)
    {
        Roller += way;
        (dragToScrollitems, clickToScrollItems) = (false, true);
    }

    private void BeginDrag(PointerEvent e) => (clickToScrollItems, dragToScrollitems) = (false, false);

    private void Drag(PointerEvent e) => MoveItems(e.Move.Y / InterfaceSpace.PixelsPerUnit);

    private void EndDrag(PointerEvent e)
    {
        var end = -e.Move.Y / InterfaceSpace.PixelsPerUnit * dragFactor;
        Roller = HeightOf(ageGateItemList.MinBy(i => MathF.Abs(HeightOf(i.Item) - end)).Item);
        dragToScrollitems = true;
    }

    public override void OnFrame()
    {
        if (clickToScrollItems) clickToScrollItems = Scroll(clickScrollSpeed);
        if (dragToScrollitems) dragToScrollitems = Scroll(dragScrollSpeed);
    }

    /// <summary>False when the roller has arrived.</summary>
    private bool Scroll(float speed)
    {
        var before = Roller;
        var after = before * (1 - Math.Clamp(Time.Delta * speed, 0, 1));
        var isMoving = MathF.Abs(after) >= AtRest;
        Roller = isMoving ? after : 0;
        MoveItems(Roller - before);
        FindAge();
        return isMoving;
    }

    protected override void ShowPopup()
    {
        if (m_NeedAudio) LumoAudio.PlaySound(GameAudioId.showPopupAudio);
        m_ScaleParent.Transform.LocalScale = Vector3.Zero;
        Tweens.Scale(m_ScaleParent, Vector3.One, ScaleSeconds).With(Ease.OutBack).IgnoringTimeScale().OnComplete(OnShowFinished);
    }

    /// <summary>Goes as it came, for who closes it without an answer.</summary>
    public void ScaleOut() => Tweens.Scale(m_ScaleParent, Vector3.Zero, ScaleSeconds).With(Ease.InBack).IgnoringTimeScale().OnComplete(ClosePopup);

    protected override bool OnButtonClickWithButtonName(string buttonName)
    {
        switch (buttonName)
        {
            case "AgeGateOK":
                // The cover is a part of the button, and a touch on it one of the button.
                if (disableOkButton.ActiveSelf) break;
                Save(curAge);
                CloseBtnClick();
                break;
            case "age_skip":
                Save(SkipAge);
                CloseBtnClick();
                break;
            case "AgeGateUp":
                ClickArrow(itemSizeY);
                break;
            case "AgeGateDown":
                ClickArrow(-itemSizeY);
                break;
            default:
                return false;
        }
        return true;
    }

    /// <summary>Who chose no age leaves the game.</summary>
    protected override bool OnBackButtonPress()
    {
        if (curAge < 0)
        {
            backButtonService.DefaultBackButtonAction();
            return true;
        }
        Save(curAge);
        return base.OnBackButtonPress();
    }

    private static void Save(int age)
    {
        ZVPPrivacySettings.SetAge(age);
        LumoGcGpgsService.Instance.SetAgeGateAge(age);
    }
}
