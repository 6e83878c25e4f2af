using Engine;

namespace Lumora.Content;

/// <summary>Loads one resource in a later frame.</summary>
/// <param name="reading">Of its file, which goes on meanwhile.</param>
public abstract class ResourceLoadRequest(ResourceReading reading) : LoadRequest
{
    /// <summary>None before the end, and when there is no such resource.</summary>
    public object? Asset { get; private set; }

    protected override float RequestProgress => reading.Progress;

    public override void Abort() { }

    protected override bool LoadTick() => reading.IsDone;

    protected override bool LoadFinish() => (Asset = AssetLoadFinish()) is not null;

    protected abstract object? AssetLoadFinish();
}

/// <summary>One of the game's own files or recipes.</summary>
public sealed class ResourceDefaultLoadRequest(string path, Type type) : ResourceLoadRequest(Resources.ReadAhead(path, type))
{
    protected override object? AssetLoadFinish() => Resources.Load(path, type);
}

public sealed class ResourceInAssetBundleLoadRequest(string name, Type type, ResourceBundle bundle) : ResourceLoadRequest(bundle.ReadAhead(name, type))
{
    protected override object? AssetLoadFinish() => bundle.Load(name, type);
}
