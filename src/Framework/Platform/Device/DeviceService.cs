using Engine;

namespace Zelvora.ZVPlugins;

/// <summary>
/// One of the publisher's services on the device, fetched at its first use and kept. While it can't be had, the log says so, nothing
/// happens, and the answer is false.
/// </summary>
/// <param name="getter">Of the service manager.</param>
internal sealed class DeviceService(string facade, string getter, string missing = "native instance")
{
    private IDeviceBridge? _device;
    private IDeviceObject? _object;

    public void Call(string method, params object?[] arguments) => Find()?.Call(method, arguments);

    public T? Call<T>(string method, params object?[] arguments) => Find() is { } service ? service.Call<T>(method, arguments) : default;

    private IDeviceObject? Find()
    {
        if (DeviceBridge.Current is not { } device)
        {
            Log.Error($"{facade}::Impl: failed to create native impl");
            return null;
        }
        if (_object is not null && _device == device) return _object;
        (_device, _object) = (device, ZVPCore.ServiceManager?.Call<IDeviceObject>(getter));
        if (_object is null) Log.Error($"{facade}::AndroidImpl: failed to get {missing}.");
        return _object;
    }
}
