namespace Engine;

/// <summary>A sound file. Only its length is known here; devices read the rest when it is played.</summary>
public sealed class AudioClip(string file, float length) : Resource
{
    internal static readonly string[] Endings = [".ogg", ".wav"];

    public string File => file;

    /// <summary>In seconds.</summary>
    public float Length => length;

    internal static AudioClip Read(string file, string path) => new(file, SoundLength.Read(file));
}
