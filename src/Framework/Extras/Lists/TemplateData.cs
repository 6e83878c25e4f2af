using Engine;

namespace Zelvora.Contexts;

/// <summary>A template, or where to find it.</summary>
public sealed record TemplateData
{
    public SceneObject? itemTemplate { get; init; }

    public string itemTemplatePath { get; init; } = "";
}
