namespace Lumora.Content;

/// <summary>The models that a person is built on.</summary>
public sealed class LumoRoleHolder
{
    public string head = "";
    public string body = "";
}
