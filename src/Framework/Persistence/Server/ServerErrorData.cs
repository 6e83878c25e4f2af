namespace Zelvora.Persistence;

/// <summary>The member "error" of an answer.</summary>
public sealed class ServerErrorData
{
    public string message = "";
    public string type = "";
    public int code;
    public string title = "";
    public string when = "";

    public override string ToString() => $"ServerErrorData: message={message} type={type} code={code} title={title} when={when}";
}
