using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Brings the question about posters with the menu, until it is answered.</summary>
public sealed class GDPRMainMenu : Component
{
    protected override void OnStarted() => GDPRScript.Instance?.LoadConsentForm();
}
