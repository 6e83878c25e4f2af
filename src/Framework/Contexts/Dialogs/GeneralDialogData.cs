namespace Zelvora.Contexts;

/// <summary>What a general dialog shows. Empty texts and an empty picture path leave their part out.</summary>
public sealed record GeneralDialogData
{
    public string title { get; init; } = "Title";

    public string message { get; init; } = "Message";

    /// <summary>Template of the picture.</summary>
    public string imageTemplatePath { get; init; } = "";

    public bool hasCloseButton { get; init; } = true;

    public IReadOnlyList<BasicDialogButtonData> buttons { get; init; } = [];
}
