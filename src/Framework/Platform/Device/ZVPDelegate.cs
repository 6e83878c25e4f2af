using System.Text.Json;
using Engine;

namespace Zelvora.ZVPlugins;

/// <summary>Takes the device's messages for one service.</summary>
public abstract class ZVPDelegate : Component
{
    private Dictionary<string, Action<string>>? _messages;

    /// <summary>What the device may call, each with its one text.</summary>
    protected abstract Dictionary<string, Action<string>> Messages { get; }

    /// <summary>False when this isn't its message.</summary>
    internal bool Receive(string method, string text)
    {
        if (!(_messages ??= Messages).TryGetValue(method, out var take)) return false;
        take(text);
        return true;
    }

    /// <summary>A message's record. One that can't be read is told in the log and empty, so that whoever waits for it goes on.</summary>
    protected static T Read<T>(string text) where T : class, new()
    {
        if (text.Length == 0) return new T();
        try
        {
            return JsonMapper.FromJson<T>(text) ?? new T();
        }
        catch (JsonException)
        {
            Log.Warning($"The device's message can't be read as {typeof(T).Name}");
            return new T();
        }
    }

    /// <summary>Whether something to show has been loaded.</summary>
    protected sealed class Readiness
    {
        public bool loaded { get; set; }
        public string error { get; set; } = "";
    }
}
