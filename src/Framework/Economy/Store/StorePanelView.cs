using Zelvora.Contexts;

namespace Zelvora.Economy;

/// <summary>A store's panel: makes its object known to the main context.</summary>
public sealed class StorePanelView : MainView;
