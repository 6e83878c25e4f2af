namespace Zelvora.Persistence;

/// <summary>A record whose table has a name of its own on the server.</summary>
public interface IServerTable
{
    string GetServerTableName();
}
