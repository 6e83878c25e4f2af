namespace Zelvora.Contexts;

/// <summary>The names are stored with the mute flags and name the mixer's groups.</summary>
public enum SoundLayer
{
    Music = 0,
    Main = 1,
}
