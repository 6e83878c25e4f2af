using System.Numerics;
using Engine;

namespace Game.Beauty;

/// <summary>Shows where on a face a tool has still to go. The marks follow the face.</summary>
public sealed class SpaGuide : Component
{
    /// <summary>Of the way to the next mark: no two touch each other.</summary>
    private const float Widest = 0.94f;

    private readonly List<Vector3> _places = [];
    private IReadOnlyList<Vector2> _points = [];
    private Vector2 _shape;
    private SpaCharacterControl? _character;

    /// <summary>They mark what is painted into the skin, and go with it when eyes close. Cream lies on the skin and stays.</summary>
    private bool _arePainted;

    /// <summary>One for each point of the step, in their order.</summary>
    [Setting] public List<SceneObject> m_Icons = [];

    /// <summary>Passes before the marks; what it hides needs none.</summary>
    [Setting] public ShowerJets shower = null!;

    /// <param name="character">Whose face; always the same one.</param>
    /// <param name="points">Texture coordinates of the head.</param>
    /// <param name="shape">How much of a mark's width and height is needed there; all of it when left out.</param>
    public void Follow(SpaCharacterControl character, IReadOnlyList<Vector2> points, Vector2? shape = null)
    {
        if (_character is null) character.Watcher.Settled += Place;
        (_character, _points, _shape, _arePainted) = (character, points, shape ?? Vector2.One, true);
    }

    /// <summary>Marks all points of a list that others make shorter: where cream is missing, or still lies.</summary>
    public void ShowRest(SpaCharacterControl character, List<Vector2> points)
    {
        Follow(character, points);
        _arePainted = false;
        for (var i = 0; i < m_Icons.Count; i++) m_Icons[i].SetActive(i < points.Count);
        Place();
    }

    /// <param name="points">Indices of those that are done; without a list nothing changes.</param>
    public void InitState(IReadOnlyList<int>? points)
    {
        if (points is null) return;
        foreach (var icon in m_Icons) icon.SetActive(true);
        foreach (var index in points) m_Icons[index].SetActive(false);
        Place();
    }

    private void Place()
    {
        if (!Object.ActiveInHierarchy) return;
        _places.Clear();
        for (var i = 0; i < m_Icons.Count && i < _points.Count; i++)
        {
            if (_character?.OnScreen(_arePainted ? _character.Paint.SkinBelow(_points[i]) : _points[i]) is not { } screen) return;
            _places.Add(InterfaceSpace.ToWorld(screen));
        }
        for (var i = 0; i < _places.Count; i++)
        {
            if (!m_Icons[i].ActiveSelf) continue;
            var mark = m_Icons[i].Transform;
            var isSeen = _character!.IsSeen(_points[i]) && !shower.Covers(InterfaceSpace.ToScreen(_places[i]));
            (mark.Position, mark.LocalScale) = (_places[i], isSeen ? new Vector3(_shape * FindRoom(i), 1) : Vector3.Zero);
        }
    }

    /// <summary>How much of its size a mark may have.</summary>
    private float FindRoom(int index)
    {
        var nearest = float.PositiveInfinity;
        for (var i = 0; i < _places.Count; i++)
            if (i != index) nearest = MathF.Min(nearest, Vector3.Distance(_places[i], _places[index]));
        return MathF.Min(1, Widest * nearest / (m_Icons[index].Rect!.Size.X * InterfaceSpace.Scale));
    }
}
