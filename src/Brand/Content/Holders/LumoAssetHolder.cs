using System.Collections;
using Engine;

namespace Lumora.Content;

/// <summary>Names one asset of the resources: a model, a picture, a material.</summary>
public class LumoAssetHolder<T> : LumoAssetHolderBase where T : class
{
    /// <summary>With or without its file's ending.</summary>
    public string assetPath = "";

    /// <summary>None when it isn't loaded, or doesn't exist.</summary>
    public T? AssetEntity { get; protected set; }

    internal string AssetPathWithoutExtension => assetPath[..^Path.GetExtension(assetPath).Length];

    protected override void LoadProcess() => Load(nameof(LoadProcess));

    private void Load(string asked)
    {
        AssetEntity = Read(AssetPathWithoutExtension);
        if (AssetEntity is null) Log.Error($"{GetType().Name}->{asked}: asset load failed [{assetPath}].");
    }

    protected virtual T? Read(string path) => Resources.Load<T>(path);

    protected override IEnumerator LoadAsyncProcess()
    {
        Load(nameof(LoadAsyncProcess));
        yield break;
    }

    protected override void UnloadProcess() => AssetEntity = null;
}

public sealed class LumoAssetMaterialHolder : LumoAssetHolder<Material>;

public sealed class LumoAssetTextHolder : LumoAssetHolder<TextResource>;

public sealed class LumoAssetTextureHolder : LumoAssetHolder<Texture>;
