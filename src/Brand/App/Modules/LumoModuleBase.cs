using Engine;
using Zelvora.Contexts;

namespace Lumora.App;

/// <summary>
/// A piece of the game that puts its signals, data, objects and sub-modules into the game context in one fixed order, each
/// followed by its stuff step, and takes them out in the reverse order. What it binds is named by its id, and goes with it.
/// </summary>
public abstract class LumoModuleBase : GameView
{
    /// <summary>Takes back what was bound, the last one first.</summary>
    private readonly Stack<Action> _unbinding = [];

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

    /// <summary>A step that fails doesn't keep the others from running. What the module has bound is there until all of them are done.</summary>
    internal void Clean()
    {
        Guard.Call(this, static m => m.CleanSubModules());
        Guard.Call(this, static m => m.CleanObjects());
        Guard.Call(this, static m => m.CleanDatas());
        Guard.Call(this, static m => m.CleanSignals());
        while (_unbinding.TryPop(out var unbind)) Guard.Call(unbind, static u => u());
    }

    /// <summary>For modules that begin later than they are added; whoever wants that calls it.</summary>
    public virtual void StartModule() { }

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

    protected Binding Bind<T>() => Keep<T>(LumoRoot.Bind<T>(ID));

    protected Binding BindType<T, TImpl>() => Keep<T>(LumoRoot.BindType<T, TImpl>(ID));

    protected Binding BindType<T>(Type type) => Keep<T>(LumoRoot.BindType<T>(type, ID));

    protected Binding BindValue<T>(T value) where T : notnull => Keep<T>(LumoRoot.BindValue(value, ID));

    /// <summary>The binding that exists, which stays when this module goes, or a new one.</summary>
    protected Binding StuffBind<T>() => Existing<T>() ?? Bind<T>();

    /// <inheritdoc cref="StuffBind"/>
    protected Binding StuffBindType<T, TImpl>() => Existing<T>() ?? BindType<T, TImpl>();

    /// <inheritdoc cref="StuffBind"/>
    protected Binding StuffBindType<T>(Type type) => Existing<T>() ?? BindType<T>(type);

    /// <inheritdoc cref="StuffBind"/>
    protected Binding StuffBindValue<T>(T value) where T : notnull => Existing<T>() ?? BindValue(value);

    private Binding? Existing<T>() => LumoRoot.Context!.InjectionBinder.GetBinding<T>(ID);

    private Binding Keep<T>(Binding binding)
    {
        _unbinding.Push(Unbind<T>);
        return binding;
    }

    protected void BindCommand<TSignal, TCommand>() where TSignal : BaseSignal where TCommand : Command
    {
        LumoRoot.BindCommand<TSignal, TCommand>();
        _unbinding.Push(LumoRoot.UnbindCommand<TSignal>);
    }

    /// <summary>For what has to go before the module does.</summary>
    protected void Unbind<T>() => LumoRoot.Unbind<T>(ID);

    /// <summary>Sub-modules sit beside their parent in the one registry.</summary>
    [System.Runtime.CompilerServices.OverloadResolutionPriority(1)]
    protected T? BindSubModule<T>(string? assetPath = null, object? moduleId = null) where T : LumoModuleBase =>
        Keep(LumoMainController.Instance.AddModule<T>(assetPath, moduleId), moduleId);

    /// <inheritdoc cref="BindSubModule{T}(string?, object?)"/>
    protected T? BindSubModule<T, TImpl>(string? assetPath = null, object? moduleId = null) where T : LumoModuleBase where TImpl : T, new() =>
        Keep(LumoMainController.Instance.AddModule<T, TImpl>(assetPath, moduleId), moduleId);

    /// <inheritdoc cref="BindSubModule{T}(string?, object?)"/>
    protected T? BindSubModule<T>(Type? moduleType, string? assetPath = null, object? moduleId = null) where T : LumoModuleBase =>
        Keep(LumoMainController.Instance.AddModule<T>(moduleType, assetPath, moduleId), moduleId);

    /// <inheritdoc cref="BindSubModule{T}(string?, object?)"/>
    protected T? BindSubModule<T>(T module, object? moduleId = null) where T : LumoModuleBase =>
        Keep(LumoMainController.Instance.AddModule(module, moduleId), moduleId);

    private T? Keep<T>(T? module, object? moduleId) where T : LumoModuleBase
    {
        if (module is not null) _unbinding.Push(() => UnbindSubModule<T>(moduleId));
        return module;
    }

    protected void UnbindSubModule<T>(object? moduleId = null) where T : LumoModuleBase => LumoMainController.Instance.RemoveModule<T>(moduleId);
}
