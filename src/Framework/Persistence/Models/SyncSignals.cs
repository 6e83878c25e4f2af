using Engine;

namespace Zelvora.Persistence;

/// <summary>The server changed states; carries their names.</summary>
public sealed class SyncStatesSignal : Signal<IReadOnlyCollection<string>>;

/// <summary>The server changed configuration tables; carries their names.</summary>
public sealed class SyncConfigsSignal : Signal<IReadOnlyCollection<string>>;

/// <summary>The server changed shared tables; carries their names.</summary>
public sealed class SyncSharedStateSignal : Signal<IReadOnlyCollection<string>>;
