using System.Text.Json;
using System.Text.Json.Nodes;
using Engine;

namespace Zelvora.Persistence;

/// <summary>The member "error" of an answer.</summary>
public sealed class ServerErrorData
{
    public string message = "";
    public string type = "";
    public int code;
    public string title = "";
    public string when = "";

    /// <summary>The error that an answer carries; none when it carries none or can't be read.</summary>
    public static ServerErrorData? Read(string answer)
    {
        try
        {
            return ConnectionHandler.ReadNode<JsonObject>(answer)?["error"].Deserialize<ServerErrorData>(JsonMapper.Options);
        }
        catch (JsonException)
        {
            return null;
        }
    }

    public override string ToString() => $"ServerErrorData: message={message} type={type} code={code} title={title} when={when}";
}
