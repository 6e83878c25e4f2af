namespace Zelvora.Contexts;

/// <summary>What a general dialog shows. Absent or empty, a text or the picture leaves its part out.</summary>
public sealed record GeneralDialogData
{
    public string? title { get; init; } = "Title";

    public string? message { get; init; } = "Message";

    /// <summary>Template of the picture.</summary>
    public string? imageTemplatePath { get; init; } = "";

    public bool hasCloseButton { get; init; } = true;

    public IReadOnlyList<BasicDialogButtonData> buttons { get; init; } = [];
}
