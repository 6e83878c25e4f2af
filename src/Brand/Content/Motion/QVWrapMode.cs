namespace Lumora.Content;

/// <summary>What happens at a clip's end. All but <see cref="Loop"/> and <see cref="ClampForever"/> are followed by the next clip.</summary>
public enum QVWrapMode
{
    Default = 0,
    Once = 1,
    Loop = 2,
    PingPong = 4,
    ClampForever = 8,
}
