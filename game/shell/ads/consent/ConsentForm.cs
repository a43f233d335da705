using UTF;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>What the buttons of the consent form do.</summary>
[NotForDownloads]
public sealed class ConsentForm : Component
{
    public void Answer(bool showUnasked) => GDPRScript.Instance?.Answer(showUnasked);
    public void GoBack() => GDPRScript.Instance?.GoBack();
    public void OpenPrivacyPage() => Links.Open(UtilityData.privacyPolicy);
}
