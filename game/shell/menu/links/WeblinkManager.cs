using UTF;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Opens the pages where the house can be met, and the mail to it.</summary>
public sealed class WeblinkManager : Component
{
    // By a link's id minus 1.
    static readonly Action[] Reports =
    [
        UtilityClass.AnalyticsForWhatsAppNumber, UtilityClass.AnalyticsForInstagram, UtilityClass.AnalyticsForFaceBook,
        UtilityClass.AnalyticsForTwitter, UtilityClass.AnalyticsForWhatsAppChannel,
    ];

    static string BodyKey => $"Zeza_C_Mail_Body_{UtilityData.CurrentCategory}";

    public void OnLinkClick(WeblinkSO weblinkSO)
    {
        Links.Open(weblinkSO.url);
        Reports.ElementAtOrDefault(weblinkSO.id - 1)?.Invoke();
    }

    public void OnMailLinkClick() => Links.Contact(BodyKey);
    public void ShareMail() => Links.Mail(BodyKey, withCopies: false);
}
