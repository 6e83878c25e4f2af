namespace Zelvora.ZVPlugins;

/// <summary>
/// The device's own side, with the classes that the publisher ships there. Everything above goes through the facades and never knows
/// which device answers. It answers later by messages: see <see cref="DeviceMessages"/>.
/// </summary>
public interface IDeviceBridge
{
    /// <summary>The activity in whose window the game runs.</summary>
    IDeviceObject? CurrentActivity { get; }

    /// <summary>A class by its full name, for its static members; none where the device lacks it.</summary>
    IDeviceObject? FindClass(string name);

    /// <summary>A new object of a class; none where the device lacks it.</summary>
    IDeviceObject? Create(string className, params object?[] arguments);

    /// <summary>An object of the device that implements one of its interfaces by handing each call on, with its one text.</summary>
    /// <param name="called">Gets the method's name and the text, on any thread.</param>
    object? CreateProxy(string interfaceName, Action<string, string> called);
}

/// <summary>
/// An object of the device, or a class with its static members. Arguments are texts, truth values, numbers, or other objects of the device,
/// and their types choose the method.
/// </summary>
public interface IDeviceObject
{
    void Call(string method, params object?[] arguments);

    T? Call<T>(string method, params object?[] arguments);

    T? Get<T>(string field);
}
