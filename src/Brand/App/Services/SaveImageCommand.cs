/*
 * Copies one picture into the pictures folder as a coroutine that outlives Execute. Execute
 * retains the command and starts Save, which asks for permission, hands Copy to FileWork and waits
 * for it. The outcome goes through the two PhotoAlbum methods into mProcessResult, from which Save
 * picks the prompt and the answer for endAction. Release comes only after that result has been
 * used for the prompt.
 */
using System.Collections;
using Engine;

namespace Lumora.App;

/// <summary>Does what <see cref="SaveImageSignal"/> asks, on another thread, when the device allows it. The player is told how it went.</summary>
public sealed class SaveImageCommand : Command
{
    [Inject] public string ImagePath { get; set; } = "";
    [Inject] public Action<bool> endAction { get; set; } = null!;

    public enum ProcessResult
    {
        None = 0,
        ProcessSucceed = 1,
        ProcessFailed = 2,
        ProcessCancelled = 3,
    }

    public ProcessResult mProcessResult { get; private set; }

    /// <summary>What went wrong.</summary>
    public string mProcessResultInfo { get; private set; } = "";

    public override void Execute()
    {
        // Execute returns while Save still waits, so the command is held here; Release near the
        // end of Save is the counterpart.
        Retain();
        LumoMainController.Instance.StartRoutine(Save());
    }

    /// <summary>For a device that tells the result itself.</summary>
    public void PhotoAlbumSaveImageSucceed()
    {
        Log.Info("GamePluginManager->PhotoAlbumSaveImageSucceed. ");
        mProcessResult = ProcessResult.ProcessSucceed;
    }

    /// <inheritdoc cref="PhotoAlbumSaveImageSucceed"/>
    public void PhotoAlbumSaveImageFailed(string error)
    {
        Log.Error($"GamePluginManager->PhotoAlbumSaveImageFailed: {error}");
        (mProcessResult, mProcessResultInfo) = (ProcessResult.ProcessFailed, error);
    }

    private IEnumerator Save()
    {
        // Stays false unless the permission callback answers yes, so no answer counts as a
        // refusal.
        var isAllowed = false;
        yield return LumoMainController.Instance.PluginManager.RequestPermission(LumoPluginManager.PERMISSION_WRITE_EXTERNAL_STORAGE,
            LumoLocalization.Get("txt_permission_rationale_save_to_gallery"), answer => isAllowed = answer);
        if (isAllowed)
        {
            // Read before the work is handed over, so that Copy gets plain strings and needs
            // neither Host nor the command's properties.
            var (source, folder, cache) = (ImagePath, Host.Settings.PicturesFolder, Host.Settings.CacheFolder);
            string? error = null;
            var copying = FileWork.Do(() => error = Copy(source, folder, cache));
            // Keeps the coroutine from reading error before the work has ended, without blocking
            // the game's frames.
            yield return new WaitUntil(() => copying.IsCompleted);
            if (error is null) PhotoAlbumSaveImageSucceed();
            else PhotoAlbumSaveImageFailed(error);
        }
        else mProcessResult = ProcessResult.ProcessFailed;
        var isSaved = mProcessResult == ProcessResult.ProcessSucceed;
        // A refused permission records no reason, and TrimEnd then takes off the line break left
        // at the end.
        LumoNative.ShowPrompt(isSaved
            ? LumoLocalization.Get("txt_prompt_info_share_photo_album_succeed")
            : $"{LumoLocalization.Get("txt_prompt_info_share_photo_album_failed")}\n{mProcessResultInfo}".TrimEnd());
        Release();
        endAction(isSaved);
    }

    /// <summary>Gives what went wrong. Then the picture stays where it is; afterwards only a file of the passing ones goes.</summary>
    private static string? Copy(string source, string folder, string cache)
    {
        try
        {
            var bytes = SafeFile.Read(source);
            // The ending follows the content, not the source's name: FF D8 begins a JPEG, so a
            // "cat.png" with these bytes is saved as "cat.jpg". Other content gets ".png".
            SafeFile.Write(FreePath(folder, Path.GetFileNameWithoutExtension(source), bytes is [0xFF, 0xD8, ..] ? ".jpg" : ".png"), bytes);
            // Comes after the write, because a write that throws must leave the source in place.
            // Only a file directly in the cache folder matches, not one in a subfolder.
            if (Path.GetDirectoryName(Path.GetFullPath(source)) == Path.GetFullPath(cache)) SafeFile.Discard(source);
            return null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or ArgumentException)
        {
            return e.Message;
        }
    }

    /// <summary>Nothing that the user has is written over.</summary>
    private static string FreePath(string folder, string name, string ending)
    {
        var path = Path.Combine(folder, name + ending);
        // With "cat.png" and "cat (2).png" taken, number reaches 3 and the result is "cat
        // (3).png".
        for (var number = 2; File.Exists(path); number++) path = Path.Combine(folder, $"{name} ({number}){ending}");
        return path;
    }
}
