using System.Numerics;
using Engine;
using Lumora.Content;

namespace Lumora.App;

/// <summary>Shrinks to a corner, a side's middle or the middle of its parent, for others to hang from.</summary>
public sealed class LumoUIAnchor : Component
{
    private DetectableAnchorPos? m_DetectableAnchorPos;

    public enum AnchorPos
    {
        TopLeft = 1,
        Top = 2,
        TopRight = 3,
        MiddleLeft = 4,
        Middle = 5,
        MiddleRight = 6,
        BottomLeft = 7,
        Bottom = 8,
        BottomRight = 9,
    }

    [Setting] public AnchorPos anchorPos { get; set; } = AnchorPos.Middle;

    /// <summary>What was applied last; a new one applies at once.</summary>
    public AnchorPos UIAnchorPos
    {
        get => m_DetectableAnchorPos?.Value ?? anchorPos;
        set
        {
            anchorPos = value;
            m_DetectableAnchorPos?.Value = value;
        }
    }

    public override void OnFrame()
    {
        if (m_DetectableAnchorPos is null)
        {
            UpdateAnchor(anchorPos);
            m_DetectableAnchorPos = new DetectableAnchorPos(anchorPos) { onValueChanged = UpdateAnchor };
        }
        m_DetectableAnchorPos.Value = anchorPos;
    }

    public void UpdateAnchor(AnchorPos position)
    {
        if (Object.Rect is not { } rect) return;
        // Three rows from the top, each from the left.
        var index = (int)position - 1;
        var point = index is >= 0 and < 9 ? new Vector2(index % 3, 2 - index / 3) / 2 : new Vector2(0.5f);
        (rect.AnchorMin, rect.AnchorMax, rect.SizeDelta) = (point, point, Vector2.Zero);
        Object.Name = $"Anchor_{position}";
    }

    private sealed record DetectableAnchorPos : LumoDetectableValue<AnchorPos>
    {
        public DetectableAnchorPos(AnchorPos value) : base(value) { }
    }
}
