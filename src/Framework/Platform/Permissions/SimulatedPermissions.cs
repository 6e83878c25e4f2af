using Engine;
using Zelvora.ZVPlugins;

namespace Zelvora.Platform;

/// <summary>The simulated device's side: everything is allowed, unless a test refuses.</summary>
public sealed class SimulatedPermissions : SimulatedObject
{
    static SimulatedPermissions() => Host.OnReset(static () => (IsRefusing, HasRefused) = (false, false));

    /// <param name="answer">Gets the name of the delegate's method and the message.</param>
    public SimulatedPermissions(Action<string, string> answer)
    {
        this["checkSelfPermission"] = static _ => !IsRefusing;
        this["shouldShowRequestPermissionRationale"] = static _ => HasRefused;
        this["requestPermissions"] = a =>
        {
            var isGranted = !IsRefusing;
            answer("onRequestPermissionsResult", string.Join(';', ((string)a[0]!).Split(';').Select(name => $"{name};{isGranted}")));
            return null;
        };
    }

    /// <summary>For demonstrations and tests.</summary>
    public static bool IsRefusing { get; set; }

    /// <summary>Like a device whose player refused once and may be asked again.</summary>
    public static bool HasRefused { get; set; }

    /// <param name="arguments">The activity, and what answers.</param>
    internal static IDeviceObject Create(object?[] arguments) => new SimulatedPermissions((Action<string, string>)arguments[1]!);
}
