using System.Numerics;
using Engine;

namespace Lumora.Content;

/// <summary>People whom a scene, or a part of it, has borrowed. With its object they are all given back.</summary>
public sealed class LumoRoleLoans : Component
{
    private readonly List<LumoRoleLoan> _loans = [];

    /// <summary>Lets somebody stand on a place, and shows them. Who has borrowed them already only moves them.</summary>
    /// <param name="person">Still where they were before, as far as their owner knows.</param>
    /// <param name="place">They stand at its origin and go where it goes.</param>
    public LumoRoleLoan Place(LumoRoleEntity person, SceneObject place)
    {
        _loans.RemoveAll(static l => l.IsOver);
        var loan = _loans.Find(l => l.Person == person);
        if (loan is null) _loans.Add(loan = new LumoRoleLoan(person));
        var at = person.Transform;
        at.SetParent(place.Transform, ReparentMode.KeepLocalValues);
        (at.LocalPosition, at.LocalRotation, at.LocalScale) = (Vector3.Zero, Quaternion.Identity, Vector3.One);
        person.Object.SetActive(true);
        return loan;
    }

    /// <summary>Everybody, who came last first.</summary>
    public void GiveBack()
    {
        for (var i = _loans.Count - 1; i >= 0; i--) _loans[i].Dispose();
        _loans.Clear();
    }

    public override void OnDeactivated()
    {
        if (IsLeaving(Object)) GiveBack();
    }

    public override void OnDestroyed() => GiveBack();

    /// <summary>Whether the object is going to be destroyed, by itself or with one above it.</summary>
    internal static bool IsLeaving(SceneObject? o) => o is not null && (o.IsLeaving || IsLeaving(o.Parent));
}
