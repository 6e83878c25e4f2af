using System.Collections;
using System.Text;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using Engine;

namespace Zelvora.Persistence;

/// <summary>For the game's makers: sends configuration records to the server.</summary>
public sealed partial class ModelSyncService
{
    /// <summary>Run it as a routine, in a scene whose name contains "Upload" and in a program that the game is made with.</summary>
    public IEnumerator UploadConfig(IConfigData data)
    {
        if (!GameDbInitializer.IsUploadScene || !Host.Settings.IsAuthoring)
        {
            Log.Error($"{Tag}: uploading is allowed only from the upload scene, while the game is made");
            yield break;
        }
        var record = PreSend(data);
        record["id"] = data.GetId();
        var table = data is IServerTable named ? named.GetServerTableName() : AdjustTableToServerTableName(data.GetTableName());
        yield return _connectionHandler.UploadConfigData(table, new JsonArray(record).ToJsonString(JsonMapper.Options), HandleUploadConfigRepsonse);
    }

    private static JsonObject PreSend(IConfigData data)
    {
        var text = JsonMapper.ToJson(data);
        return IsBlobObject(data) ? new JsonObject { ["data"] = Base64Encode(text) } : JsonNode.Parse(text)!.AsObject();
    }

    /// <summary>Whether the record travels packed; <see cref="ServerAnswer"/> unpacks it.</summary>
    private static bool IsBlobObject(IConfigData data) => data.IsBlob();

    private void HandleUploadConfigRepsonse(RequestResult result, string response)
    {
        if (result == RequestResult.Ok)
        {
            Log.Info($"{Tag}: HandleUploadConfigRepsonse (result={result})\nresponse={Shown(response)}");
            return;
        }
        Log.Error($"{Tag}: Error response: {result} response: {response}");
        HandleErrorResponse(result, response);
    }

    /// <summary>The server knows "fan_bonus_config" as FanBonus.</summary>
    internal static string AdjustTableToServerTableName(string table) => FirstCharToUpper(
        AfterLine.Replace(table.Replace("_Config", "").Replace("_config", ""), static letter => letter.Value[1..].ToUpperInvariant()));

    /// <exception cref="ArgumentException">The text is empty.</exception>
    public static string FirstCharToUpper(string? text) => string.IsNullOrEmpty(text)
        ? throw new ArgumentException("Error - empty or null input as table name")
        : ConnectionHandler.FirstCharToUpper(text);

    public static string Base64Encode(string text) => Convert.ToBase64String(Encoding.UTF8.GetBytes(text));

    /// <exception cref="FormatException">The text is no Base64.</exception>
    public static string Base64Decode(string text) => Encoding.UTF8.GetString(Convert.FromBase64String(text));

    [GeneratedRegex("_[a-z]")]
    private static partial Regex AfterLine { get; }
}
