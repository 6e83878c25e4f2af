namespace Engine;

/// <summary>Base of what is loaded once and shared: pictures, clips, sounds, models, materials, settings records.</summary>
public abstract class Resource
{
    /// <summary>The last segment of its path, without ending.</summary>
    public string Name { get; set; } = "";
}
