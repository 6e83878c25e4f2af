using System.Collections;
using System.Security.Cryptography;
using System.Text;
using Engine;
using Zelvora.Data;
using Zelvora.Kernel;

namespace Zelvora.Persistence;

/// <summary>
/// Pictures from outside of the game. Each is fetched once; from then on it comes from a file of the player's folder. Without a game
/// server only the files are looked at.
/// </summary>
public sealed class RemoteImageService
{
    private const string Tag = "RemoteImageService";

    [Inject] public IRoutineRunner routineRunner = null!;

    private string _bucketId = "";

    /// <summary>Of its own, since it may be thrown away as a whole.</summary>
    private static string Folder => Path.Combine(Host.Settings.DataFolder, "remoteImages");

    [PostConstruct]
    public void Init()
    {
        var settings = ConfigurationDocuments.Get("connection");
        _bucketId = settings.ContainsKey("storageBucketId") ? settings["storageBucketId"] : "";
    }

    /// <inheritdoc cref="GetCachedRequest"/>
    public WebRequest LoadRemoteImage(AssetData assetData)
    {
        if (assetData.assetType == AssetType.Image) return GetCachedRequest(assetData.value);
        if (assetData.assetType == AssetType.ServerImage) return GetCachedRequest($"{StorageUrl()}/{assetData.value}");
        Log.Error($"{Tag}: Attempting to loading remote image which is not of ServerImage type");
        return GetCachedRequest("");
    }

    /// <summary>Wait for the request, then take its picture with <see cref="PictureOf"/>. Its error tells a failure.</summary>
    public WebRequest GetCachedRequest(string url)
    {
        var file = FileOf(url);
        var isCached = url.Length > 0 && File.Exists(file);
        // An empty address fails without leaving this machine. Addresses come from a server, so they must not name files here.
        var isWeb = Uri.TryCreate(url, UriKind.Absolute, out var address) && address.Scheme is "http" or "https";
        var from = isCached ? new Uri(file).AbsoluteUri : isWeb && ConnectionHandler.IsAllowed ? url : "";
        if (isCached) Log.Info($"{Tag} - TRYING FROM CACHE {url}  file {from}");
        var request = new WebRequest(from);
        routineRunner.StartRoutine(doLoad(request, url, file, isCached));
        return request;
    }

    /// <summary>What a finished request brought; none when it failed or brought no picture.</summary>
    public static Texture? PictureOf(WebRequest request)
    {
        if (request.Error is not null || request.Bytes.Length == 0) return null;
        try
        {
            return PictureFile.Open(request.Bytes);
        }
        catch (Exception e)
        {
            Log.Warning($"{Tag}: a picture can't be read: {e.Message}");
            return null;
        }
    }

    internal static string FileOf(string url) => Path.Combine(Folder, Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(url))));

    private string StorageUrl()
    {
        if (_bucketId.Length > 0) return $"{SdkConstants.StorageServer}/{_bucketId}";
        Log.Error($"{Tag}: Cannot fetch image from storage, bucket Id is not defined");
        return SdkConstants.StorageServer;
    }

    private static IEnumerator doLoad(WebRequest request, string url, string file, bool isCached)
    {
        yield return request;
        if (request.Error is { } error) Log.Info($"{Tag} - WWW ERROR {error}");
        var hasAnswer = request is { Error: null, Status: 200 };
        if (!hasAnswer && !isCached) yield break;
        if (!isCached) Log.Info($"{Tag} - SAVING DOWNLOAD  {url} to {file}");
        // A page that tells an error is no picture, and a damaged file is fetched anew next time.
        var work = FileWork.Do(() =>
        {
            var isPicture = hasAnswer && IsPicture(request.Bytes);
            if (isPicture && !isCached) SafeFile.Write(file, request.Bytes);
            else if (!isPicture && isCached) File.Delete(file);
            return isPicture;
        });
        yield return FileWork.WaitFor(work);
        if (work.Exception is { } failure) Log.Warning($"{Tag}: {file} can't be changed: {failure.InnerException!.Message}");
        else if (!work.Result) Log.Info($"{Tag}: no picture came from {url}");
        else Log.Info(isCached ? $"{Tag} - SUCCESS CACHE LOAD OF {url}" : $"{Tag} - SAVING DONE  {url} to {file}");
    }

    private static bool IsPicture(byte[] bytes)
    {
        try
        {
            return PictureFile.Decode(bytes).Width > 0;
        }
        catch (Exception)
        {
            return false;
        }
    }
}
