/*
 * Declares three separate signals around a download, each carrying one string.
 */
using Engine;

namespace Zelvora.Scenes;

public sealed class DownloadStartedSignal : Signal<string>;

public sealed class DownloadFinishedSignal : Signal<string>;

public sealed class DownloadAbortedSignal : Signal<string>;
