namespace Zelvora.Persistence;

public interface ISyncService
{
    int GetMaxProgress();

    void ReportMaxProgress(int maxProgress);

    /// <summary>Sends what changed here, when synchronisation runs on demand.</summary>
    void SyncData();

    /// <summary>Asks the server for its time, which sets <see cref="ServerTime"/>.</summary>
    void GetServerTime();
}
