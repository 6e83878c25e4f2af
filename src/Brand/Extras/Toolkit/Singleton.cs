using Engine;

namespace Lumora.App;

/// <summary>Base of tables and factories of which there is one.</summary>
public abstract class SingletonBase
{
    /// <summary>Fills itself, once.</summary>
    public abstract void Init();
}

/// <inheritdoc/>
public abstract class Singleton<T> : SingletonBase where T : Singleton<T>, new()
{
    private static T? m_instance;

    static Singleton() => Host.OnReset(static () => m_instance = null);

    /// <summary>Made at the first call. One that fails to fill itself is forgotten, so that the next call tries again.</summary>
    public static T GetInstance()
    {
        if (m_instance is not null) return m_instance;
        // Filling itself, it may ask for itself.
        var made = m_instance = new T();
        try
        {
            made.Init();
        }
        catch
        {
            m_instance = null;
            throw;
        }
        return made;
    }
}
