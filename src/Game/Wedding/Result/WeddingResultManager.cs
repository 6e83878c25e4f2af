using System.Collections;
using System.Numerics;
using Engine;
using Game.Jobs;
using Lumora.App;
using Lumora.Content;
using Zelvora.Contexts;

namespace Game.Wedding;

/// <summary>Shows the last wedding's result in the office, and hands its score in once the player has seen it.</summary>
public sealed class WeddingResultManager : GameView
{
    [Setting] public SceneObject m_PopupRoot = null!;

    private WeddingResultData _result = null!;
    private WeddingResultControl _control = null!;

    /// <summary>Everything is over, the score is stored.</summary>
    public event Action? OnFinish;

    public static WeddingResultManager Create(WeddingResultData resultData, SceneObject parent)
    {
        var manager = LumoLoad.Instantiate<WeddingResultManager>("wedding_result_manager", parent, TransStayOption.Local)!;
        manager._result = resultData;
        return manager;
    }

    /// <summary>Prepares everything while the office still loads.</summary>
    public IEnumerator LoadCard()
    {
        _control = WeddingResultControl.Create(m_PopupRoot);
        _control.SetRoleTexture(_result);
        _control.OnFinish += () => StartRoutine(Leave());
        yield return EndOfFrame.Wait;
        _control.m_ScaleParent.Transform.LocalScale = Vector3.Zero;
    }

    public IEnumerator PlayResult()
    {
        yield return _control.ShowPopup();
        yield return _control.Play();
    }

    private IEnumerator Leave()
    {
        LumoAudio.PlaySound("Sfx/Video 2/Common/mission_complete_popup_out-1.22");
        Tweens.Scale(m_PopupRoot, Vector3.Zero, 0.5).With(Ease.InSine);
        using (LumoMainController.BlockTouch()) yield return new WaitSeconds(0.6);
        _control.CalculateResult();
        OnFinish?.Invoke();
        SceneObject.Destroy(Object);
        Resources.ReleaseUnused();
    }
}
