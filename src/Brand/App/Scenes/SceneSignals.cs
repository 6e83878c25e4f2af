using Engine;

namespace Lumora.App;

/// <summary>A pop-up has begun to show; carries its key.</summary>
public sealed class LumoPopupShowSignal : Signal<string>;

/// <summary>A pop-up has closed; carries its key.</summary>
public sealed class LumoPopupClosedSignal : Signal<string>;

/// <summary>Closes every open pop-up.</summary>
public sealed class LumoRemovePopupSignal : Signal;

/// <summary>A scene switch begins; carries the target.</summary>
public sealed class LumoSceneLoadingStartSignal : Signal<LumoSceneID>;

/// <summary>A scene switch has ended and touch is back.</summary>
public sealed class LumoSceneLoadingFinishSignal : Signal;

/// <summary>A scene that the switch waits for is ready (true).</summary>
public sealed class LumoSceneInitFinishSignal : Signal<bool>;
