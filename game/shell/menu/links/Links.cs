using System.Collections;
using UTF;
using Zeza;
using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>What leads out of the game: pages, mails, and things to pass on.</summary>
public static class Links
{
    public static string MailAddress => Settings.Current.Links["mail"];

    /// <summary>Whether a link leads to a host that the settings name. A feed may send players nowhere else.</summary>
    public static bool IsKnownHost(string link) =>
        Uri.TryCreate(link, UriKind.Absolute, out var page) && page.Scheme is "http" or "https"
        && new[] { UtilityData.First(""), UtilityData.Alternate("") }.Concat(Settings.Current.Links.Values)
            .Any(named => Uri.TryCreate(named, UriKind.Absolute, out var known) && known.Host == page.Host);

    public static void Open(string link)
    {
        if (link == "") return;
        if (link.Contains(':')) Stage.Current.Device.OpenLink(link);
        else DataManager.Instance.StartRoutine(OpenOnceServed(link));
    }

    // The game's own server may still be on its way.
    static IEnumerator OpenOnceServed(string page)
    {
        yield return Wait.Until(() => UtilityData.KnowsContentServer || OwnServer.IsReady);
        if (UtilityData.KnowsContentServer) Open(UtilityData.First(page));
        else DataManager.Instance.NoInternetPopUp.Raise();
    }

    /// <param name="picture">A PNG file.</param>
    public static void Share(string text, string subject = "", byte[]? picture = null, Action<ShareResult>? closed = null)
    {
        ShareWindow.Open(text, subject, picture, closed);
        DataManager.Instance.ClosePausePanels();
    }

    /// <summary>Begins a mail to those who look after the game.</summary>
    public static void Contact(string bodyKey)
    {
        Mail(bodyKey, withCopies: true);
        UtilityClass.AnalyticsForMail();
    }

    public static void Mail(string bodyKey, bool withCopies)
    {
        if (MailAddress == "") return;
        string copies = withCopies && Settings.Current.Links["mailCopies"] is { Length: > 0 } others ? $"cc={others}&" : "";
        string subject = Uri.EscapeDataString("Regarding " + LocalizationManager.Localize("Zeza_C_Mail_Subject"));
        Open($"mailto:{MailAddress}?{copies}subject={subject}&body={Uri.EscapeDataString(LocalizationManager.Localize(bodyKey))}");
    }
}
