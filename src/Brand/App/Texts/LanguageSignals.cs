using Engine;

namespace Lumora.App;

/// <summary>Asks for another language while the game runs.</summary>
public sealed class LumoLanguageSetSingal : Signal<LumoLanguage>;

/// <summary>The language has changed: whoever shows texts reads them again.</summary>
public sealed class LumoLanguageUpdateSingal : Signal;
