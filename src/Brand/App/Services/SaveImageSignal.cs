using Engine;

namespace Lumora.App;

/// <summary>
/// Copies a picture's file into the user's Pictures folder, under its own name, and tells whether it is there. A file that lies in the
/// folder for passing things is deleted afterwards.
/// </summary>
public sealed class SaveImageSignal : Signal<string, Action<bool>>;
