using Engine;

namespace Zelvora.Contexts;

/// <summary>Starts the start commands; each context has one of its own.</summary>
public sealed class StartSignal : Signal;

/// <summary>The contexts' services are ready.</summary>
public sealed class InitDoneSignal : Signal;

public sealed class OnAppPauseSignal : Signal<bool>;

public sealed class OnDestroyedSignal : Signal;

/// <summary>Carries the scene's name.</summary>
public sealed class StartSceneSignal : Signal<string>;

/// <summary>After every scene load; carries the scene's name.</summary>
public sealed class SceneLoadedSignal : Signal<string>;

public sealed class FirstSceneLoadedSignal : Signal<string>;

public sealed class SceneRequestedSignal : Signal<string>;

public sealed class SceneLoadStartedSignal : Signal<string>;

public sealed class SceneTransitionOutStartedSignal : Signal<string>;

public sealed class SceneTransitionOutEndedSignal : Signal<string>;

public sealed class SceneTransitionInStartedSignal : Signal<string>;

public sealed class SceneTransitionInEndedSignal : Signal<string>;

public sealed class GamePausedSignal : Signal;

public sealed class GameQuitSignal : Signal;

/// <summary>Carries the seconds away. Like the next two, for hosts that tell it; nobody sends it here.</summary>
public sealed class GameResumedSignal : Signal<float>;

public sealed class FocusLostSignal : Signal;

public sealed class FocusGainedSignal : Signal;
