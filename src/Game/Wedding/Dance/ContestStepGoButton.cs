using Engine;
using Game.Stage;
using Lumora.App;

namespace Game.Wedding;

/// <summary>Begins the dance, once it has all its moves. Until then it is grey and still.</summary>
public sealed class ContestStepGoButton : GameUIScaleButton
{
    [Setting] public Sprite m_IconEnable = null!;
    [Setting] public Sprite m_IconDisable = null!;

    /// <summary>Petals around it, for as long as it can be pressed.</summary>
    [Setting] public SceneObject petals = null!;

    /// <summary>Answers whoever presses it before that.</summary>
    [Setting] public NotYetButton notYet = null!;

    public bool ButtonEnable { get; private set; }

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        if (!ButtonEnable) Apply();
    }

    public void SetButtonEnable(bool enable)
    {
        if (ButtonEnable == enable) return;
        ButtonEnable = enable;
        Apply();
        if (enable) PlayWithEffect();
        else StopTweenScale();
    }

    private void Apply()
    {
        Enabled = handleClick = pressScale.Used = ButtonEnable;
        MainImage!.Sprite = ButtonEnable ? m_IconEnable : m_IconDisable;
        petals.SetActive(ButtonEnable);
        notYet.Enabled = !ButtonEnable;
    }
}
