namespace Engine;

/// <summary>A picture or text of a canvas, with what it inherits from above.</summary>
internal record struct CanvasElement(Graphic Graphic, float Alpha, Box Clip, bool CatchesTouches, int PoseVersion);
