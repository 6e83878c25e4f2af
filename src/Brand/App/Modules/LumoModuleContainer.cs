using Engine;
using Lumora.Content;
using Zelvora.Contexts;

namespace Lumora.App;

/// <summary>Holds every module of the running game by the type it was added as, and its id. An empty text id is no id.</summary>
public class LumoModuleContainer : GameView
{
    private readonly Dictionary<(Type Type, string Key), LumoModuleBase> _modules = [];

    /// <summary>Makes the module from a template, or on a new object when there is none, and registers it as <typeparamref name="T"/>.</summary>
    [System.Runtime.CompilerServices.OverloadResolutionPriority(1)]
    public T? AddModule<T>(string? assetPath = null, object? moduleId = null) where T : LumoModuleBase => AddModule<T>(typeof(T), assetPath, moduleId);

    /// <inheritdoc cref="AddModule{T}(string?, object?)"/>
    public T? AddModule<T, TImpl>(string? assetPath = null, object? moduleId = null) where T : LumoModuleBase where TImpl : T, new() =>
        AddModule<T>(typeof(TImpl), assetPath, moduleId);

    /// <inheritdoc cref="AddModule{T}(string?, object?)"/>
    /// <param name="moduleType">None for <typeparamref name="T"/> itself.</param>
    public T? AddModule<T>(Type? moduleType, string? assetPath = null, object? moduleId = null) where T : LumoModuleBase
    {
        moduleType ??= typeof(T);
        if (!typeof(T).IsAssignableFrom(moduleType))
        {
            Log.Error($"{GetType()}->AddModule: can NOT add module [{moduleId}<{moduleType.Name}>], because the type is NOT module!");
            return null;
        }
        T? module = null;
        if (!Guard.Call(this, c => module = (T)LumoLoad.InstantiateOrCreate(moduleType, assetPath, c.Object, TransStayOption.Non)!)) return null;
        if (AddModule(module!, moduleId) is { } added) return added;
        SceneObject.Destroy(module!.Object);
        return null;
    }

    /// <summary>
    /// Registers a module that exists already. It is bound before its own steps run, so that all it makes can find it. None when its place is
    /// taken or one of its steps fails; its object is then still the caller's.
    /// </summary>
    public T? AddModule<T>(T module, object? moduleId = null) where T : LumoModuleBase
    {
        var key = (typeof(T), GetModuleKeyById(ref moduleId));
        if (_modules.ContainsKey(key))
        {
            Log.Error($"{GetType()}->AddModule: can NOT add module [{moduleId}<{module.GetType().Name}>], because the one with same id already exists!");
            return null;
        }
        if (module.Object.Parent != Object) LumoLoad.SetParent(module, Object, TransStayOption.Non);
        LumoRoot.BindValue(module, moduleId);
        if (!Guard.Call(module, m => m.Init(moduleId)))
        {
            // Whatever it has bound by then would stand in the way of the next attempt.
            module.Clean();
            LumoRoot.Unbind<T>(moduleId);
            return null;
        }
        _modules.Add(key, module);
        return module;
    }

    public T? GetModule<T>(object? moduleId = null) where T : LumoModuleBase
    {
        if (_modules.TryGetValue((typeof(T), GetModuleKeyById(ref moduleId)), out var module)) return (T)module;
        Log.Warning($"{GetType()}->GetModule: can NOT get module [{moduleId}<{typeof(T).Name}>], because id don't exist!");
        return null;
    }

    /// <summary>Cleans the module, and destroys its object.</summary>
    public void RemoveModule<T>(object? moduleId = null) where T : LumoModuleBase
    {
        var key = (typeof(T), GetModuleKeyById(ref moduleId));
        if (!_modules.TryGetValue(key, out var module))
        {
            Log.Warning($"{GetType()}->RemoveModule: NOT need remove module [{moduleId}<{typeof(T).Name}>], because id don't exist!");
            return;
        }
        module.Clean();
        LumoRoot.Unbind<T>(moduleId);
        _modules.Remove(key);
        SceneObject.Destroy(module.Object);
    }

    /// <summary>What a module is registered under beside its type: its id's text. An empty text becomes no id.</summary>
    public static string GetModuleKeyById(ref object? moduleId)
    {
        if (moduleId is "") moduleId = null;
        return moduleId?.ToString() ?? "";
    }
}
