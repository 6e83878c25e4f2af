using Engine;

namespace Zelvora.ZVPlugins;

/// <summary>The way back: the device calls a method of a scene object with one text.</summary>
public static class DeviceMessages
{
    /// <summary>From any thread. The message arrives at the start of the next frame, never inside the call that caused it.</summary>
    public static void Send(string sceneObject, string method, string text = "") => MainThread.Post(() => Deliver(sceneObject, method, text));

    private static void Deliver(string sceneObject, string method, string text) => Log.Debug($"{sceneObject} got {method}: {text}");
}
