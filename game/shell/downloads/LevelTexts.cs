using System.Collections;
using System.Text.Json;
using UTF;
using Zeza;
using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>The texts of a downloadable level in all languages: a small bundle of its own, which is kept as a file.</summary>
public sealed class LevelTexts(int level)
{
    readonly StageOptions folders = Stage.Current.Options;

    public LoadFailure Failure { get; private set; }

    string Kept => Path.Combine(folders.DataFolder, UtilityData.LOCALIZATION_FOLDER, UtilityData.LOCALIZATION_FILE_NAME + level);
    string Folder => $"levels/{level}/texts";

    /// <summary>Sees to it that a readable file is here; one that is stays, without a request.</summary>
    public IEnumerator Fetch()
    {
        if (File.Exists(Kept) && (IsOutdated() || IsSpoiled())) Delete();
        if (File.Exists(Kept)) yield break;

        while (!OwnServer.IsReady) yield return Wait.Frame;
        Failure = ContentFetch.Obstacle;
        if (Failure == LoadFailure.None) yield return BothServers.Try(Download, () => Failure == LoadFailure.None);
    }

    IEnumerator Download(bool second)
    {
        if (second) Log.Info("Attempting to download from fallback URL...");
        string address = second ? UtilityData.LocalizationLevelFilePathAlternative : UtilityData.LocalizationLevelFilePathPrimary;
        var request = WebRequest.Download(address + level, Kept);
        yield return request;
        var failure = ContentFetch.CauseOf(request.Failure);
        if (!request.Good) Log.Warn($"Failed to download AssetBundle from {(second ? "fallback URL as well" : "primary URL")}: {request.Error}");
        else if (IsSpoiled())
        {
            failure = LoadFailure.Damaged;
            Delete();
        }
        Failure = ContentFetch.Telling(Failure, failure);
    }

    /// <summary>The texts in a language, given by its number from 1; what isn't translated is English. None if the file is of no use.</summary>
    public Dictionary<string, string>? GetLanguageData(int language)
    {
        try { return Read(language); }
        catch (Exception e) when (e is InvalidDataException or JsonException or IOException or UnauthorizedAccessException)
        {
            Log.Warn("Failed to load AssetBundle. " + e.Message);
            return null;
        }
    }

    // Not while another program only holds it.
    bool IsSpoiled()
    {
        try { return Read(1) is null; }
        catch (Exception e) { return !KeptFile.MeansHeld(e); }
    }

    Dictionary<string, string>? Read(int language)
    {
        using var bundle = Bundle.Open(Kept);
        if (Read(bundle, Languages.ENGLISH) is not { } texts) return null;
        foreach (var (key, text) in Read(bundle, (Languages)(language - 1)) ?? [])
            if (!string.IsNullOrEmpty(text)) texts[key] = text;
        return texts;
    }

    public void Delete()
    {
        try
        {
            if (File.Exists(Kept)) UtilityClass.DeleteLocalizationFiles(level);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The texts of level {level} can't be deleted: {e.Message}");
        }
    }

    Dictionary<string, string>? Read(Bundle bundle, Languages language) =>
        bundle.Read($"{Folder}/{TextFile.NameOf(language)}") is { } file ? TextFile.Parse(file) : null;

    // The game's own copy has changed since, as with the level's bundle.
    bool IsOutdated()
    {
        var own = new DirectoryInfo(Path.Combine(folders.ContentFolder, Folder));
        return own.Exists && own.EnumerateFiles().Any(file => file.LastWriteTimeUtc > File.GetLastWriteTimeUtc(Kept));
    }
}
