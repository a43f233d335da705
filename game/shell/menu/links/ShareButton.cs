using UTF;
using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>Hands on the address of the game's page; without one it tells a friend what the game is, and how he comes to it.</summary>
public sealed class ShareButton : Component
{
    bool isProcessing;

    /// <summary>The address of the game's page; none for one on this machine, which would be of no use to a friend.</summary>
    public static string ShareLink =>
        Uri.TryCreate(UtilityData.rateUsUrl, UriKind.Absolute, out var page) && !page.IsLoopback ? UtilityData.rateUsUrl : "";

    public void ShareText()
    {
        if (isProcessing) return;
        isProcessing = true;
        Links.Share(Words(), "Zeza", closed: _ => isProcessing = false);
    }

    static string Words()
    {
        if (ShareLink != "") return ShareLink;
        string words = LocalizationManager.Localize("Share_Tell");
        if (DataManager.Instance.userData.PlayerUserName == "") return words;
        LinkShare.NoteInvitation();
        return words + "\n" + LinkShare.Explain(LinkShare.Invitation);
    }
}
