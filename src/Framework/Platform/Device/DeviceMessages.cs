using Engine;

namespace Zelvora.ZVPlugins;

/// <summary>The way back: the device calls a method of a scene object with one text.</summary>
public static class DeviceMessages
{
    /// <summary>From any thread. The message arrives at the start of the next frame, never inside the call that caused it.</summary>
    public static void Send(string sceneObject, string method, string text = "")
    {
        if (Host.IsRunning) MainThread.Post(() => Deliver(sceneObject, method, text));
        // The game ends, and no further frame comes.
        else Deliver(sceneObject, method, text);
    }

    /// <summary>Only what a receiver names can be called.</summary>
    private static void Deliver(string sceneObject, string method, string text)
    {
        if (sceneObject == ZVPSceneObject.ObjectName && ZVPSceneObject.Current is { } receivers)
            foreach (var component in receivers.Object.Components)
                if (component is ZVPDelegate receiver && receiver.Receive(method, text)) return;
        Log.Warning($"Nobody on {sceneObject} takes the device's message {method}");
    }
}
