using System.Collections;
using System.Numerics;
using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.App;
using Lumora.Content;
using Lumora.Kit;

namespace Game.Wedding;

/// <summary>
/// Base of the games that are played beside a wedding after its dance. The wedding prepares the card, hides itself and calls
/// <see cref="OnGameStart"/>. A game takes its photographs with <see cref="PlayShoot"/> and ends with <see cref="EditCard"/>: only the editor's
/// OK finishes the wedding.
/// </summary>
public abstract partial class WeddingGameManager : GameGenericSceneBase
{
    private const float MusicVolume = 0.7f, MusicFadeSeconds = 1.8f;

    /// <summary>In seconds, for a photograph's best moment: the card needs one.</summary>
    private const float LongestWait = 6;

    private const double FadeSeconds = 0.4;

    /// <summary>Wider photographs lose height instead.</summary>
    private const float WidestShape = 4f / 3;

    /// <summary>The narrowest place's shape as a share of the widest one's.</summary>
    private const float AlikeShapes = 0.75f;

    /// <summary>How much wider than its narrowest place a crowd's photograph is at least: there it may do without the hands at its sides.</summary>
    private const float RoomForHands = 1.2f;

    /// <summary>Width to height of a crowd's heads and shoulders.</summary>
    private const float CrowdSides = 1.3f;

    [Setting] public WGCardMakerControl m_CardMakerControl = null!;

    /// <summary>The photographer's. It draws only photographs.</summary>
    [Setting] public Camera m_ShootCamera = null!;

    /// <summary>Where it is played.</summary>
    [Setting] public SceneObject room = null!;

    [Inject] public GameSaveModule SaveModule { get; set; } = null!;

    /// <summary>The wedding's own: games read it only.</summary>
    [Inject] public WeddingSceneData m_SceneData { get; set; } = null!;

    private string m_BgMusic = "";
    private RoutineHandle? _shot;

    protected override void AddListeners() => Listen(WeddingSignals.WiddingLoadingFinishSingal, OnGameStart);

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        m_CardMakerControl.SetCardEdit(m_SceneData.cardEditManager!);
        (m_CardMakerControl.Aim, m_CardMakerControl.Release, m_CardMakerControl.IsMomentGood) = (Aim, Release, () => IsMomentGood);
    }

    /// <summary>The player sees this scene alone. The wedding has just hidden its friends: who plays along is to be shown again.</summary>
    protected virtual void OnGameStart() => PlaySceneBgMusic();

    /// <summary>
    /// What the player has decided in this game, in its own numbers: it is still decided when the program was killed. Whoever leaves the game
    /// begins it anew.
    /// </summary>
    protected IReadOnlyList<int> Choices => TaskRecordModel.CurSelectTask?.WeddingData.danced?.gameChoices ?? [];

    /// <summary>All of them so far.</summary>
    protected void KeepChoices(params List<int> choices)
    {
        if (TaskRecordModel.CurSelectTask?.WeddingData.danced is { } danced && !danced.gameChoices.SequenceEqual(choices))
            TaskRecordModel.Change(() => danced.gameChoices = choices);
    }

    /// <summary>Chosen once, and softer than elsewhere.</summary>
    protected override void PlaySceneBgMusic()
    {
        if (m_BgMusic.Length == 0) m_BgMusic = GameAudioData.GetSceneBgMusicID(m_SceneID);
        LumoAudio.PlayBgMusic(m_BgMusic);
        Living(GameSoundControl.Instance)?.PlayDown(0, MusicVolume, MusicFadeSeconds);
    }

    /// <summary>One of the room's own, which leads the camera while it is active.</summary>
    protected SceneObject View(string name) => room.FindBelow($"camera {name}")!;

    /// <summary>From where a view shows people as they are to be seen. Its direction and its lens stay.</summary>
    internal static Vector3 PlaceFor(SceneObject view, GroupFrame people) =>
        people.PlaceFor(Camera.Main!, view.Transform.Rotation, view.Get<VirtualCamera>()!.FieldOfView);

    /// <summary>The camera goes softly to another of the room's views.</summary>
    protected void Look(string view)
    {
        foreach (var camera in room.GetAllInChildren<VirtualCamera>(includeInactive: true)) camera.Object.SetActive(camera.Object.Name == $"camera {view}");
    }

    /// <summary>Whether a photograph that is due is worth taking now; it waits until then.</summary>
    protected virtual bool IsMomentGood => true;

    /// <summary>Takes a photograph after so many seconds of game time.</summary>
    protected void PlayShoot(double seconds) => _shot = StartRoutine(TakeShoot(seconds));

    /// <summary>Turns the photographer's camera to what the next photograph is about, and ends with <see cref="Frame"/>.</summary>
    protected abstract void Aim();

    /// <summary>The photograph is taken; nobody has seen what was only for it.</summary>
    protected virtual void Release()
    {
    }

    /// <summary>Of the card's narrowest and its widest place, their width to their height.</summary>
    private (float Narrow, float Wide) PlaceShapes => (m_CardMakerControl.CardManager.CardItem.SizeList.Min(ShapeOf), m_CardMakerControl.CardManager.CardItem.SizeList.Max(ShapeOf));

    /// <summary>How a crowd is to stand, its width to its height, so that it fills the card's narrowest place; hands may be outside.</summary>
    protected float CrowdShape => Math.Min(PlaceShapes.Narrow * RoomForHands, PlaceShapes.Wide);

    /// <summary>Each of the card's places shows nearly all of a photograph. Otherwise wide ones show a strip of it, for which faces are enough.</summary>
    protected bool ArePlacesAlike => PlaceShapes.Narrow > AlikeShapes * PlaceShapes.Wide;

    /// <summary>The photographer looks from the same side as a view.</summary>
    protected void AimLike(string view)
    {
        var (from, lens) = (View(view).Transform, View(view).Get<VirtualCamera>()!);
        (m_ShootCamera.Transform.Rotation, m_ShootCamera.FieldOfView) = (from.Rotation, lens.FieldOfView);
    }

    /// <summary>Brings that camera to where people are to be seen in each of the card's places, also in narrow ones.</summary>
    /// <param name="parts">See <see cref="GroupFrame"/>.</param>
    /// <param name="isRow">People side by side fill narrow places from side to side: of such a photograph wide ones show that row alone.</param>
    protected void Frame(IEnumerable<LumoRoleEntity> people, (string Bone, Vector3 Offset, float Size)[] parts, bool isRow)
    {
        var card = m_CardMakerControl.CardManager.CardItem;
        var size = isRow ? new Vector2(card.SizeList.Min(ShapeOf), 1) : card.GetMaxSize;
        Frame(people, parts, size, SharedPart.Of(ShapeOf(size), card.SizeList), 0.5f);
    }

    /// <summary>The same for a pose that fills the photograph: some places show it without its feet, or without the hands of arms that are spread wide.</summary>
    /// <param name="roomBelow">See <see cref="GroupFrame.RoomBelow"/>.</param>
    /// <param name="isWhole">The photograph itself shows all hands and hems.</param>
    protected void FramePose(IEnumerable<LumoRoleEntity> people, (string Bone, Vector3 Offset, float Size)[] parts, float roomBelow, bool isWhole)
    {
        var card = m_CardMakerControl.CardManager.CardItem;
        var shape = ShapeOf(card.GetMaxSize);
        var seen = SharedPart.Of(shape, card.SizeList);
        Frame(people, parts, card.GetMaxSize, seen with { Low = 0, Width = (seen.Width + shape) / 2 }, roomBelow, isWhole);
    }

    /// <summary>
    /// The same for so many that they would be tiny in a photograph as wide as the widest place: this one is higher, so that people fill narrow
    /// places from side to side, and wide ones from top to bottom. It cuts off no hand and no hem.
    /// </summary>
    /// <param name="roomBelow">See <see cref="GroupFrame.RoomBelow"/>.</param>
    protected void FrameCrowd(IEnumerable<LumoRoleEntity> people, (string Bone, Vector3 Offset, float Size)[] parts, float roomBelow)
    {
        var (narrow, wide) = PlaceShapes;
        var shape = Math.Clamp(narrow * wide / CrowdSides, CrowdShape, wide);
        Frame(people, parts, new Vector2(shape, 1), SharedPart.Of(shape, m_CardMakerControl.CardManager.CardItem.SizeList), roomBelow, isWhole: true);
    }

    /// <param name="size">Of the photograph; only its proportions count.</param>
    /// <param name="seen">The part of it that shows everybody.</param>
    /// <param name="isWhole">It shows all hands and hems, too, though some places don't.</param>
    private void Frame(IEnumerable<LumoRoleEntity> people, (string Bone, Vector3 Offset, float Size)[] parts, Vector2 size, SharedPart seen, float roomBelow,
        bool isWhole = false)
    {
        var height = Math.Min(1, WidestShape / seen.Photograph);
        m_CardMakerControl.Size = size;
        var frame = new GroupFrame((2 * seen.Low - 1) * height, (2 * seen.High - 1) * height, seen.Width * height) { RoomBelow = roomBelow, Reach = seen.Photograph * height, Depth = height };
        var objects = people.Select(static p => p.Object).ToList();
        if (isWhole) frame.AddHands(objects).AddHems(objects);
        frame.Add(objects, parts).Fill(m_ShootCamera);
    }

    private static float ShapeOf(Vector2 size) => size.X / size.Y;

    private IEnumerator TakeShoot(double seconds)
    {
        yield return new WaitSeconds(seconds);
        for (var waited = 0f; !IsMomentGood && waited < LongestWait; waited += Time.Delta) yield return null;
        yield return m_CardMakerControl.Play();
    }

    /// <summary>A routine that waits for the photograph and lets the player put it on the card, which comes softly while everybody fades away.</summary>
    protected IEnumerator EditCard()
    {
        if (_shot is { IsEnded: false }) yield return _shot;
        if (m_InBack) yield break;
        var editor = m_CardMakerControl.CardManager;
        Tweens.Fade(pause.GetOrAdd<CanvasGroup>(), 0, FadeSeconds).OnComplete(() => pause.SetActive(false));
        var last = Ui.Group(m_CardMakerControl.Object, "Last look").Add<TextureImage>(static i => (i.Source, i.CatchesTouches) = (QVShot.GetScreenShot(1), false));
        Tweens.Fade(last, 0, FadeSeconds).OnComplete(() =>
        {
            last.Clear();
            SceneObject.Destroy(last.Object);
        });
        HideParty();
        editor.SetGameState();
        m_CardMakerControl.ShowEditManager();
        editor.PlayArrival();
        editor.OnOKAction = SaveAndBack;
        var look = editor.Object.GetOrAdd<CanvasGroup>();
        look.Alpha = 0;
        Tweens.Fade(look, 1, FadeSeconds);
    }

    /// <summary>Nobody peeps out from behind the card.</summary>
    protected virtual void HideParty()
    {
        foreach (var person in SceneObject.FindAll<LumoRoleEntity>()) person.Object.SetActive(false);
    }

    /// <summary>Keeps the card as it is and finishes the wedding, once. Nothing can be touched from here on.</summary>
    protected void SaveAndBack()
    {
        if (m_InBack) return;
        m_InBack = true;
        BlockTouch();
        m_SceneData.cardItem!.SaveInto(SaveModule.WeddingResultData!);
        WeddingSignals.WiddingGameFinishSingal.Dispatch();
    }
}
