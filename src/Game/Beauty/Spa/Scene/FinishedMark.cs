using Engine;

namespace Game.Beauty;

/// <summary>A tick on the portrait of whoever has had every treatment.</summary>
public sealed class FinishedMark : Component
{
    [Setting] public bool isGirl;
    [Setting] public SceneObject mark = null!;

    public override void OnFrame()
    {
        var isFinished = SpaData.Instance.Of(isGirl).Character is { IsFinished: true };
        if (mark.ActiveSelf != isFinished) mark.SetActive(isFinished);
    }
}
