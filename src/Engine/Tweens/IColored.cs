namespace Engine;

/// <summary>Pictures, texts, groups and renderers whose colour or alpha can be tweened.</summary>
public interface IColored
{
    Color Color { get; set; }
}
