namespace Zelvora.Persistence;

public enum RequestType
{
    Login = 1,
    GetData = 2,
    SyncData = 3,
    GetVersion = 6,
    GetServerTime = 11,
}
