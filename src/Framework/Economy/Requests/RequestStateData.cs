using Zelvora.Kernel;
using Zelvora.Persistence;

namespace Zelvora.Economy;

public enum RequestType
{
    invite,
    gift,

    /// <summary>A plea for help.</summary>
    askFor,

    /// <summary>Of a request that doesn't exist.</summary>
    failed,
}

public enum RequestStatus
{
    Sent,
    Received,
    Claimed,
    Expired,
}

/// <summary>What one player wants of another.</summary>
public sealed class RequestStateData : ISharedData
{
    public string id = "";

    /// <summary>Players are named by their ids on the server.</summary>
    public string sender = "";

    public string receiver = "";

    /// <summary>The sender in the social network.</summary>
    public string requestNetworkId = "";

    public RequestType type;
    public RequestStatus status;
    public GenericPropertyData[]? data;

    /// <summary>As the server writes times.</summary>
    public string createDate = "";

    public string GetTableName() => "request_state";

    public string GetId() => id;

    public string ToLogString() => $"[RequestStateData: id={id}, sender={sender}, receiver={receiver}, requestNetworkId={requestNetworkId}, " +
        $"type={type}, status={status}, data={data.ArrayString()}, createDate={createDate}]";
}
