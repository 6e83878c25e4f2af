/*
 * Carry no data; the button views dispatch them to ask for a screen.
 */
using Engine;

namespace Zelvora.Platform;

public sealed class RequestShowAchievementsSignal : Signal;

public sealed class RequestShowLeaderboardSignal : Signal;
