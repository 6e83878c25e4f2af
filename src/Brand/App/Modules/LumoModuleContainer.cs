using Engine;
using Lumora.Content;
using Zelvora.Contexts;

namespace Lumora.App;

/// <summary>Holds every module of the running game by the type it was added as, and its id. An empty text id is no id.</summary>
public class LumoModuleContainer : GameView
{
    private readonly Dictionary<(Type Type, string Key), LumoModuleBase> _modules = [];

    /// <summary>Makes the module from a template, or on a new object when there is none, and registers it as <typeparamref name="T"/>.</summary>
    public T? AddModule<T, TImpl>(string? assetPath = null, object? moduleId = null) where T : LumoModuleBase where TImpl : T, new() =>
        AddModule<T>(typeof(TImpl), assetPath, moduleId);

    public T? AddModule<T>(Type moduleType, string? assetPath = null, object? moduleId = null) where T : LumoModuleBase
    {
        if (!typeof(T).IsAssignableFrom(moduleType))
        {
            Log.Error($"{GetType()}->AddModule: can NOT add module [{moduleId}<{moduleType.Name}>], because the type is NOT module!");
            return null;
        }
        var module = (T)LumoLoad.InstantiateOrCreate(moduleType, assetPath, Object, TransStayOption.Non)!;
        if (AddModule(module, moduleId)) return module;
        SceneObject.Destroy(module.Object);
        return null;
    }

    /// <summary>The module is bound before its own steps run, so that all it makes can find it.</summary>
    private bool AddModule<T>(T module, object? moduleId) where T : LumoModuleBase
    {
        var id = IdOf(moduleId);
        var key = (typeof(T), KeyOf(id));
        if (_modules.ContainsKey(key))
        {
            Log.Error($"{GetType()}->AddModule: can NOT add module [{id}<{module.GetType().Name}>], because the one with same id already exists!");
            return false;
        }
        LumoRoot.BindValue(module, id);
        if (!Guard.Call(module, m => m.Init(id)))
        {
            // Whatever it has bound by then would stand in the way of the next attempt.
            module.Clean();
            LumoRoot.Unbind<T>(id);
            return false;
        }
        _modules.Add(key, module);
        return true;
    }

    public T? GetModule<T>(object? moduleId = null) where T : LumoModuleBase
    {
        if (_modules.TryGetValue((typeof(T), KeyOf(IdOf(moduleId))), out var module)) return (T)module;
        Log.Warning($"{GetType()}->GetModule: can NOT get module [{moduleId}<{typeof(T).Name}>], because id don't exist!");
        return null;
    }

    public void RemoveModule<T>(object? moduleId = null) where T : LumoModuleBase
    {
        var id = IdOf(moduleId);
        if (!_modules.TryGetValue((typeof(T), KeyOf(id)), out var module))
        {
            Log.Warning($"{GetType()}->RemoveModule: NOT need remove module [{id}<{typeof(T).Name}>], because id don't exist!");
            return;
        }
        module.Clean();
        LumoRoot.Unbind<T>(id);
        _modules.Remove((typeof(T), KeyOf(id)));
        SceneObject.Destroy(module.Object);
    }

    private static object? IdOf(object? moduleId) => moduleId is "" ? null : moduleId;

    private static string KeyOf(object? id) => id?.ToString() ?? "";
}
