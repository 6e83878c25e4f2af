using Engine;

namespace Zelvora.Contexts;

/// <summary>Where views find the context that they join.</summary>
internal interface IContextRoot
{
    /// <summary>Of the running application; none before its modules have started.</summary>
    static IContextRoot? Current { get => Living(field); set; }

    /// <summary>None once its object has gone.</summary>
    Context? Find(GameView.ViewType viewType);
}
