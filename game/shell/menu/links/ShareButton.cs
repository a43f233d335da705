using UTF;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Hands out the address of the game's page.</summary>
public sealed class ShareButton : Component
{
    bool isProcessing;

    /// <summary>An address on this machine would be of no use to a friend.</summary>
    public static string ShareLink =>
        Uri.TryCreate(UtilityData.rateUsUrl, UriKind.Absolute, out var page) && !page.IsLoopback
            ? UtilityData.rateUsUrl : Settings.Current.Links["share"];

    public void ShareText()
    {
        if (isProcessing) return;
        isProcessing = true;
        Links.Share(ShareLink, "Sharing Link", closed: _ => isProcessing = false);
    }
}
