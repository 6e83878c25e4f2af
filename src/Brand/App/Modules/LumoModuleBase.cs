using Engine;
using Zelvora.Contexts;

namespace Lumora.App;

/// <summary>
/// A piece of the game that puts its signals, data, objects and sub-modules into the game context in one fixed order, each
/// followed by its stuff step, and takes them out in the reverse order. What it binds is named by its id.
/// </summary>
public abstract class LumoModuleBase : GameView
{
    private object? _id;

    public object? ID
    {
        get => _id;
        private set
        {
            _id = value;
            Object.Name = $"Module_{GetType().Name}" + (value is null ? "" : $"_{value}");
        }
    }

    internal void Init(object? id)
    {
        ID = id;
        InitSignals();
        StuffSignals();
        InitDatas();
        StuffDatas();
        InitObjects();
        StuffObjects();
        InitSubModules();
        StuffSubModules();
    }

    /// <summary>A step that fails doesn't keep the others from running.</summary>
    internal void Clean()
    {
        Guard.Call(this, static m => m.CleanSubModules());
        Guard.Call(this, static m => m.CleanObjects());
        Guard.Call(this, static m => m.CleanDatas());
        Guard.Call(this, static m => m.CleanSignals());
    }

    protected virtual void InitSignals() { }
    protected virtual void StuffSignals() { }
    protected virtual void CleanSignals() { }
    protected virtual void InitDatas() { }
    protected virtual void StuffDatas() { }
    protected virtual void CleanDatas() { }
    protected virtual void InitObjects() { }
    protected virtual void StuffObjects() { }
    protected virtual void CleanObjects() { }
    protected virtual void InitSubModules() { }
    protected virtual void StuffSubModules() { }
    protected virtual void CleanSubModules() { }

    protected void Bind<T>() => LumoRoot.Bind<T>(ID);

    protected void BindType<T, TImpl>() => LumoRoot.BindType<T, TImpl>(ID);

    protected void BindValue<T>(T value) where T : notnull => LumoRoot.BindValue(value, ID);

    protected void Unbind<T>() => LumoRoot.Unbind<T>(ID);

    /// <summary>Sub-modules sit beside their parent in the one registry; remove them in <see cref="CleanSubModules"/>.</summary>
    protected T? BindSubModule<T>(string? assetPath = null, object? moduleId = null) where T : LumoModuleBase, new() =>
        LumoMainController.Instance.AddModule<T, T>(assetPath, moduleId);

    protected void UnbindSubModule<T>(object? moduleId = null) where T : LumoModuleBase => LumoMainController.Instance.RemoveModule<T>(moduleId);
}
