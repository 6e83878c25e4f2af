using Engine;

namespace Zelvora.Contexts;

/// <summary>A modal is fully open; carries the name of its object.</summary>
public sealed class ModalOpenedSignal : Signal<string>;

/// <summary>A modal has closed; carries the name of its object.</summary>
public sealed class ModalClosedSignal : Signal<string>;
