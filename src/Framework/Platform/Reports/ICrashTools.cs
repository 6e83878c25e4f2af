namespace Zelvora.Platform;

public interface ICrashTools
{
    /// <summary>Notes what happened, for the report of a later crash.</summary>
    void AddBreadCrumb(string crumb);

    void ClearAllBreadCrumbs();
}
