using System.Numerics;
using Engine;

namespace Game.Stage;

/// <summary>A bone that is turned away from its clip: it knows what the clip wants, also while that stands still and poses nothing.</summary>
internal sealed class PosedBone(Transform transform)
{
    private Quaternion _clip = transform.LocalRotation, _shown = transform.LocalRotation;

    public Transform Transform => transform;

    public Quaternion Posed => transform.LocalRotation == _shown ? _clip : transform.LocalRotation;

    public void Show(Quaternion turn)
    {
        _clip = Posed;
        transform.LocalRotation = _shown = turn;
    }
}
