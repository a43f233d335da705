/*
 * Fetches the first chapter's levels one after the other when Download is called, using the keys
 * gathered in OnStarted, and logs the megabytes of each and their total.
 */
using System.Collections;
using UTF;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>For developers: downloads the first chapter level by level, and logs what each one weighs.</summary>
public sealed class AdsForADBlockUser : Component
{
    const string Mark = "AAAAAAAAAAAAAAAAAAAAAAAAA";

    public readonly List<string> zeza1path = [];

    protected override void OnStarted() =>
        zeza1path.AddRange(Enumerable.Range(1, Chapter.All[0].LevelCount).Select(UtilityClass.GetZezaAddressableKeyForLevel));

    public void Download()
    {
        Log.Info("AAAAAAAAAAAAAAAA");
        DataManager.Instance.gameData.CurrentLevelCategory = EnumLevelCategory.Zeza1;
        StartRoutine(DownloadAll());
    }

    IEnumerator DownloadAll()
    {
        long total = 0;
        foreach (var (index, key) in zeza1path.Index())
        {
            var fetch = new ContentFetch(key) { Once = true };
            yield return fetch.Run();
            total += fetch.Bytes;
            // Dividing by floats keeps the fraction: 1572864 bytes are logged as 1.5. A level that
            // was already there counts as 0.
            Log.Info($"{Mark} : {key} : {fetch.Bytes / 1024f / 1024f}");
            // The list starts at 0 and levels at 1, so the first key belongs to level 1.
            DownloadedLevels.Ended(index + 1);
        }
        Log.Info($"{Mark} : TOTAL SIZE : {total / 1024f / 1024f}");
    }
}
