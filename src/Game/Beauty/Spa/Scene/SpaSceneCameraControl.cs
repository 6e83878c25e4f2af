using System.Numerics;
using Engine;
using Zelvora.Contexts;

namespace Game.Beauty;

/// <summary>Looks at both beds, or at whoever is treated.</summary>
public sealed class SpaSceneCameraControl : GameView
{
    /// <summary>Of a person at rest, in metres: whatever rises higher would be cut off.</summary>
    private const float HighestHair = 1.462f;

    [Setting] public VirtualCamera _normalCamera = null!;
    [Setting] public VirtualCamera _leftPos = null!;
    [Setting] public VirtualCamera _rightPos = null!;

    [Inject] public SelectRoleSignal SelectRoleSignal { get; set; } = null!;
    [Inject] public NormalStateSignal NormalStateSignal { get; set; } = null!;

    private readonly HashSet<VirtualCamera> _fitted = [];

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

    private void OnSelectRole(bool isGirl)
    {
        var target = isGirl ? _leftPos : _rightPos;
        if (_fitted.Add(target)) MakeRoomFor(SpaData.Instance.Of(isGirl).Character.Top - HighestHair, target);
        ActionCamera(target);
    }

    /// <summary>Steps back and up: the picture shows that many metres more above the face, and no more below it.</summary>
    private static void MakeRoomFor(float more, VirtualCamera camera)
    {
        if (more <= 0) return;
        var place = camera.Transform;
        var back = more / 2 / MathF.Tan(float.DegreesToRadians(camera.FieldOfView / 2));
        place.Position += Vector3.Transform(new Vector3(0, more / 2, back), place.Rotation);
    }

    private void BackToNormal() => ActionCamera(_normalCamera);
}
