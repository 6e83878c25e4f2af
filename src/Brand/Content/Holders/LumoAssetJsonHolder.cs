/*
 * Reads a text resource and parses it as JSON into a holder, in place of the plain resource load
 * of LumoAssetHolder.
 */
using System.Text.Json;
using Engine;

namespace Lumora.Content;

/// <summary>Names a document of the asset configuration.</summary>
public class LumoAssetJsonHolder<T> : LumoAssetHolder<T> where T : LumoHolderBase
{
    protected override T? Read(string path)
    {
        try
        {
            // A missing document keeps the entity already present, whereas one that can't be
            // parsed gives null, which the calling Load reports too.
            return Resources.Load<TextResource>(path) is { } text ? JsonMapper.FromJson<T>(text.Text) : AssetEntity;
        }
        catch (JsonException e)
        {
            Log.Error($"The document {path} can't be read: {e.Message}");
            return null;
        }
    }
}

public sealed class LumoDressCategoryConfigHolder : LumoAssetJsonHolder<LumoDressCategoryHolder>;

public sealed class LumoRoleDressConfigHolder : LumoAssetJsonHolder<LumoRoleDressHolder>;

public sealed class LumoRoleBodyConfigHolder : LumoAssetJsonHolder<LumoRoleBodyHolder>;

public sealed class LumoRoleConfigHolder : LumoAssetJsonHolder<LumoRoleHolder>;
