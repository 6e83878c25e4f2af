using Engine;

namespace Lumora.Content;

/// <summary>Asks for the asset configuration; carries the path of its root document, empty for the usual one.</summary>
public sealed class LumoAssetLoadConfigHolderSignal : Signal<string>;

/// <summary>The configuration was read and linked, or not.</summary>
public sealed class LumoAssetLoadConfigHolderFinishSignal : Signal<bool>;

/// <summary>Asks for the models of dress items; carries them and the id of the request.</summary>
public sealed class LumoAssetRequestDressItemHolderSignal : Signal<IReadOnlyList<LumoDressItemHolder>, string>;

/// <summary>The models are there: take copies now, they are let go afterwards.</summary>
public sealed class LumoAssetRequestDressItemHolderFinishSignal : Signal<IReadOnlyList<LumoDressItemHolder>, string>;
