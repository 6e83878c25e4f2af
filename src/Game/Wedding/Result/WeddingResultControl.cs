using System.Collections;
using System.Numerics;
using Engine;
using Game.Shell;
using Lumora.App;
using Lumora.Content;
using Zelvora.Contexts;

namespace Game.Wedding;

/// <summary>Shows how a wedding went: which wishes came true, the hearts for them, and a rating.</summary>
public sealed class WeddingResultControl : GameBackView
{
    [Setting] public Image m_BoyImage = null!;
    [Setting] public Image m_GirlImage = null!;
    [Setting] public Text m_BoyName = null!;
    [Setting] public Text m_GirlName = null!;
    [Setting] public SceneObject m_GirdRoot = null!;
    [Setting] public LumoUINormalButton m_CloseButton = null!;
    [Setting] public WeddingResultScoreControl m_ScoreControl = null!;
    [Setting] public SceneObject m_ScaleParent = null!;

    [Inject] public AddScoreSignal AddScoreSignal { get; set; } = null!;
    [Inject] public GameRoleStateModel roleStateModel { get; set; } = null!;

    private readonly List<WeddingResultItem> _rows = [];
    private WeddingResultData _result = null!;
    private int _score;
    private bool _inClose = true;

    /// <summary>The player has seen enough; called once.</summary>
    public event Action? OnFinish;

    public static WeddingResultControl Create(SceneObject parent) =>
        LumoLoad.Instantiate<WeddingResultControl>("wedding_popup_result", parent, TransStayOption.Local)!;

    public void SetRoleTexture(WeddingResultData result)
    {
        _result = result;
        ShowHead(m_BoyImage, result.HeadIcon_Boy);
        ShowHead(m_GirlImage, result.HeadIcon_Girl);
        var names = result.roleName.Split('-', 2);
        (m_BoyName.Content, m_GirlName.Content) = (names[0], names[^1]);
    }

    private static void ShowHead(Image image, Texture? head)
    {
        if (head is not null) image.Sprite = new Sprite(head, new PixelRect(0, 0, head.Width, head.Height));
    }

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        if (_result.taskData is { } job)
        {
            AddRows(job.TaskItemsList);
            if (roleStateModel.IsFtueFinished) AddRows(job.TaskItemsChildList ?? []);
        }
        m_CloseButton.OnClickEvent += _ => ClosePopup();
        m_CloseButton.Object.SetActive(false);
        m_ScoreControl.OnFinish += () =>
        {
            LumoMainController.Instance.TouchEnable = true;
            m_CloseButton.Object.SetActive(true);
        };
    }

    private void AddRows(List<TaskItem> tasks)
    {
        foreach (var task in tasks)
        {
            if (task.TaskTargetItems.Count == 0)
                _rows.Add(WeddingResultItem.Create(task, task.TaskType.AnyRequestIcon(), task.TaskCompleteState, m_GirdRoot));
            foreach (var target in task.TaskTargetItems) _rows.Add(WeddingResultItem.Create(task, target.IconName, target.Complete, m_GirdRoot));
        }
    }

    public IEnumerator ShowPopup()
    {
        LumoAudio.PlaySound("sound_effect/popup");
        m_ScaleParent.Transform.LocalScale = Vector3.Zero;
        Object.SetActive(true);
        Tweens.Scale(m_ScaleParent, Vector3.One, 0.5).With(Ease.InOutSine);
        yield return new WaitSeconds(0.5);
    }

    public IEnumerator Play()
    {
        LumoMainController.Instance.TouchEnable = false;
        var sound = 1;
        foreach (var row in _rows.Where(static r => r.IsComplete))
        {
            LumoAudio.PlaySound(sound switch { 1 => "sound_effect/success_1", 2 => "sound_effect/success_2", _ => "sound_effect/success_3" });
            sound++;
            yield return row.Play();
            yield return new WaitSeconds(0.1);
        }
        _score = _result.GetScore(roleStateModel.IsFtueFinished);
        m_ScoreControl.SetResult(_score, _result.GetResultType());
        yield return new WaitSeconds(0.2);
        var isFirst = true;
        foreach (var row in _rows.Where(static r => r.Score > 0))
        {
            StartRoutine(m_ScoreControl.PlayHeart(row, isFirst));
            isFirst = false;
            yield return new WaitSeconds(0.15);
        }
        if (isFirst) StartRoutine(m_ScoreControl.PlayResultImage());
        _inClose = false;
    }

    protected override void OnBackButtonClick() => ClosePopup();

    private void ClosePopup()
    {
        if (_inClose) return;
        _inClose = true;
        LumoAudio.PlaySound("Sfx/Video 2/Common/finish_mission_tap_photo_card-1.13");
        OnFinish?.Invoke();
    }

    /// <summary>Hands in the score that was shown. Works after the panel is gone.</summary>
    public void CalculateResult()
    {
        LumoRoot.GetInstance<GameTaskManager>().HandInWedding(_score);
        AddScoreSignal.Dispatch(_score);
    }

    public override void OnDestroyed()
    {
        base.OnDestroyed();
        _result.ClearAssets();
    }
}
