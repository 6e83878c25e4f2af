using System.Collections;
using System.Text;
using System.Text.Json;
using Engine;

namespace Game.Jobs;

/// <summary>Base of the tables that designers keep in an online sheet. Developers bring the file up to date with <see cref="SynchSheet"/>.</summary>
/// <typeparam name="TTable">The table itself.</typeparam>
/// <typeparam name="TRecord">What a row becomes.</typeparam>
public abstract class SheetTable<TTable, TRecord> : ISheetTable
    where TTable : SheetTable<TTable, TRecord>, new()
    where TRecord : class
{
    private static TTable? _Instance;

    private List<TRecord>? _data;

    static SheetTable() => Host.OnReset(static () => _Instance = null);

    public static TTable Instance
    {
        get
        {
            if (_Instance is null) (_Instance = new TTable()).Init();
            return _Instance;
        }
    }

    public abstract string JsonPath { get; }

    public abstract string SheetPath { get; }

    /// <summary>Whether a fetched sheet also becomes the new file.</summary>
    public bool writeJson { get; set; }

    /// <summary>Empty while there is no file.</summary>
    public IReadOnlyList<TRecord> DB
    {
        get
        {
            if (_data is null) Init();
            return _data ?? [];
        }
    }

    public virtual void Init() => _data = LoadJsonConfig();

    /// <returns>None for a row that says nothing.</returns>
    protected abstract TRecord? Resolve(string[] row);

    /// <summary>The records are those of the sheet now.</summary>
    protected virtual void OnResolveEnd()
    {
    }

    private List<TRecord>? LoadJsonConfig()
    {
        if (!File.Exists(JsonPath))
        {
            Log.Error($"table file not found: {JsonPath}");
            return null;
        }
        try
        {
            return JsonMapper.FromJson<List<TRecord>>(File.ReadAllText(JsonPath));
        }
        catch (Exception e) when (e is JsonException or IOException or UnauthorizedAccessException)
        {
            Log.Error($"The table {JsonPath} can't be read: {e.Message}");
            return null;
        }
    }

    /// <summary>A routine that fetches the sheet; without an answer everything stays as it is.</summary>
    public IEnumerator SynchSheet()
    {
        List<string[]>? rows = null;
        yield return LoadFromWeb(SheetPath, r => rows = r);
        if (rows is null) yield break;
        // The first row names the columns.
        _data = [.. rows.Skip(1).Select(Resolve).OfType<TRecord>()];
        if (writeJson) WriteJson();
        OnResolveEnd();
    }

    private void WriteJson()
    {
        try
        {
            SafeFile.Write(JsonPath, Encoding.UTF8.GetBytes(JsonMapper.ToJson(_data, indented: true)));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The table {JsonPath} can't be written: {e.Message}");
        }
    }

    /// <param name="url">The sheet's address.</param>
    /// <param name="loaded">Gets the rows; isn't called when the request fails.</param>
    protected virtual IEnumerator LoadFromWeb(string url, Action<List<string[]>> loaded)
    {
        Log.Debug("table download started");
        var request = new WebRequest(url);
        yield return request;
        if (request.Error is not null || request.Status != 200)
        {
            Log.Error($"table download failed: {request.Error ?? $"status {request.Status}"}");
            yield break;
        }
        Log.Debug("table download done");
        loaded(CsvText.Parse(request.Text));
    }
}
