using System.Numerics;
using Engine;

namespace Lumora.App;

/// <summary>Turns an object about an axis of its own until it is stopped.</summary>
public sealed class UIAutoRotate : Component
{
    private bool stopEffect;

    [Setting] public SceneObject? targetAnimObj;
    [Setting] public Vector3 rotateAxis = Vector3.UnitY;

    /// <summary>Degrees a second.</summary>
    [Setting] public float rotateSpeed = 60;

    /// <param name="pShow">True holds it still.</param>
    public void ShowEffect(bool pShow) => stopEffect = pShow;

    public override void OnFrame()
    {
        if (!stopEffect) targetAnimObj?.Transform.Turn(rotateAxis, Time.Delta * rotateSpeed, TurnSpace.Self);
    }
}
