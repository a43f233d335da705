using System.Collections;
using System.Globalization;
using System.Xml;
using UTF;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Asks once a run whether there is a newer version of the game. It blocks nothing and downloads nothing.</summary>
public sealed class InAppUpdateManager : Lasting<InAppUpdateManager>
{
    bool told;

    /// <summary>A newer version is known, by this check or the menu's, and the player hasn't heard of it in this run.</summary>
    public bool IsNoticeDue => !told && DataManager.Instance.gameData.ischeckUpdate;

    /// <summary>The feed has answered, or failed to.</summary>
    public bool HasChecked { get; private set; }

    public void NoteTold() => told = true;

    protected override void OnStarted()
    {
        if (UtilityData.inappUpdate) return;
        UtilityData.inappUpdate = true;
        StartRoutine(CheckForUpdate());
    }

    IEnumerator CheckForUpdate()
    {
        yield return Wait.Until(() => UtilityData.KnowsContentServer);
        var feed = WebRequest.Get(UtilityData.linkForUpdatePopUp);
        yield return feed;
        HasChecked = true;
        if (!feed.Good || !(VersionIn(feed.Text) > UtilityClass.GetBundleVersionCode())) yield break;
        DataManager.Instance.gameData.ischeckUpdate = true;
        DataManager.Instance.SaveGameData();
    }

    /// <summary>The version code that the feed names; none if it names none.</summary>
    public static int? VersionIn(string feed)
    {
        try
        {
            var text = Feed.Read(feed).Descendants("version").FirstOrDefault()?.Value;
            return int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var version) ? version : null;
        }
        catch (XmlException)
        {
            return null;
        }
    }
}
