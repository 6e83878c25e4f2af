using Engine;
using Zelvora.Contexts;

namespace Game.Beauty;

/// <summary>Looks at both beds, or at whoever is treated.</summary>
public sealed class SpaSceneCameraControl : GameView
{
    [Setting] public VirtualCamera _normalCamera = null!;
    [Setting] public VirtualCamera _leftPos = null!;
    [Setting] public VirtualCamera _rightPos = null!;

    [Inject] public SelectRoleSignal SelectRoleSignal { get; set; } = null!;
    [Inject] public NormalStateSignal NormalStateSignal { get; set; } = null!;

    protected override void AddListeners()
    {
        Listen(SelectRoleSignal, OnSelectRole);
        Listen(NormalStateSignal, BackToNormal);
    }

    public void ActionCamera(VirtualCamera target)
    {
        _normalCamera.Priority = _leftPos.Priority = _rightPos.Priority = 0;
        target.Priority = 1;
    }

    private void OnSelectRole(bool isGirl) => ActionCamera(isGirl ? _leftPos : _rightPos);

    private void BackToNormal() => ActionCamera(_normalCamera);
}
