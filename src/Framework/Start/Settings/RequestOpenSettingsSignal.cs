/*
 * Carries no data: a dispatch only asks for the settings to open.
 */
using Engine;

namespace Zelvora.Contexts;

public sealed class RequestOpenSettingsSignal : Signal;
