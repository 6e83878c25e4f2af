namespace Zelvora.Persistence;

/// <summary>Bytes as Base64 text.</summary>
public sealed class Base64Data
{
    public string data = "";
}
