using System.Numerics;
using Engine;

namespace Game.Beauty;

/// <summary>Shows where on a face a tool has still to go. The marks follow the face.</summary>
public sealed class SpaGuide : Component
{
    private IReadOnlyList<Vector2> _points = [];
    private SpaCharacterControl? _character;

    /// <summary>One for each point of the step, in their order.</summary>
    [Setting] public List<SceneObject> m_Icons = [];

    /// <param name="character">Whose face.</param>
    /// <param name="points">Texture coordinates of the head.</param>
    public void Follow(SpaCharacterControl character, IReadOnlyList<Vector2> points) => (_character, _points) = (character, points);

    /// <summary>Marks all points of a list that others make shorter.</summary>
    public void ShowRest(SpaCharacterControl character, List<Vector2> points)
    {
        Follow(character, points);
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

    public override void OnAfterFrame() => Place();

    private void Place()
    {
        for (var i = 0; i < m_Icons.Count && i < _points.Count; i++)
        {
            if (!m_Icons[i].ActiveSelf || _character?.OnScreen(_points[i]) is not { } screen) continue;
            var mark = m_Icons[i].Transform;
            (mark.Position, mark.LocalScale) = (InterfaceSpace.ToWorld(screen), _character.IsSeen(_points[i]) ? Vector3.One : Vector3.Zero);
        }
    }
}
