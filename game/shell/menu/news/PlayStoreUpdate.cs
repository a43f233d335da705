/*
 * Fetches a feed and compares the version in it with the installed one. OnStarted starts
 * DownloadXML, unless isDebug is set, and DownloadXML hands a good answer to ParseXML. A newer
 * version sets Game.ischeckUpdate, which is saved and makes IsFirstTime false from then on.
 */
using System.Collections;
using UTF;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Notes whether there is a newer version of the game, each time the menu opens.</summary>
public sealed class PlayStoreUpdate : ListeningComponent
{
    public bool isDebug;

    protected override void OnStarted()
    {
        if (!isDebug) StartRoutine(DownloadXML());
    }

    public IEnumerator DownloadXML()
    {
        // The feed isn't requested before the content server is known.
        yield return Wait.Until(() => UtilityData.KnowsContentServer);
        var feed = WebRequest.Get(UtilityData.linkForUpdatePopUp);
        yield return feed;
        if (feed.Good) ParseXML(feed.Text);
        else Log.Info("Failed to download XML file: " + feed.Error);
    }

    public void ParseXML(string text)
    {
        if (InAppUpdateManager.VersionIn(text) is not { } version) Log.Warn("The feed names no version that is a number");
        else if (version > UtilityClass.GetBundleVersionCode() && IsFirstTime())
        {
            Game.ischeckUpdate = true;
            Manager.SaveGameData();
        }
    }

    public bool IsFirstTime() => !Game.ischeckUpdate;
}
