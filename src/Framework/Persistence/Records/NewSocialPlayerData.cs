namespace Zelvora.Platform;

/// <summary>A player whom the server knows by a social account.</summary>
public sealed class NewSocialPlayerData
{
    public string id = "";
    public string name = "";
    public int level;
    public SocialNetwork socialType;
}
