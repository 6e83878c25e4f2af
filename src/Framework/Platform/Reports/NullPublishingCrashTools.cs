/*
 * Writes each crumb to the debug log and keeps none, so clearing only logs the call.
 */
using Engine;

namespace Zelvora.Platform;

public sealed class NullPublishingCrashTools : ICrashTools
{
    public void AddBreadCrumb(string crumb) => Log.Debug($"NullPublishingCrashTools.AddBreadCrumb: {crumb}");

    public void ClearAllBreadCrumbs() => Log.Debug("NullPublishingCrashTools.ClearAllBreadCrumbs");
}
