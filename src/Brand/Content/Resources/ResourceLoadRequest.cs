using Engine;

namespace Lumora.Content;

/// <summary>Loads one resource in a later frame.</summary>
public abstract class ResourceLoadRequest : LoadRequest
{
    /// <summary>None before the end, and when there is no such resource.</summary>
    public object? Asset { get; private set; }

    protected override float RequestProgress => 0;

    public override void Abort() { }

    protected override bool LoadTick() => true;

    protected override bool LoadFinish() => (Asset = AssetLoadFinish()) is not null;

    protected abstract object? AssetLoadFinish();
}

/// <summary>One of the game's own files or recipes. The file is read meanwhile.</summary>
public sealed class ResourceDefaultLoadRequest(string path, Type type) : ResourceLoadRequest
{
    private readonly ResourceReading _reading = Resources.ReadAhead(path, type);

    protected override float RequestProgress => _reading.Progress;

    protected override bool LoadTick() => _reading.IsDone;

    protected override object? AssetLoadFinish() => Resources.Load(path, type);
}

public sealed class ResourceInAssetBundleLoadRequest(string name, Type type, ResourceBundle bundle) : ResourceLoadRequest
{
    protected override object? AssetLoadFinish() => bundle.Load(name, type);
}
