namespace Lumora.App;

/// <summary>A step of the first wedding, as reports count it.</summary>
public readonly record struct TutorialInfo(int Index, bool IsMandatory = true);
