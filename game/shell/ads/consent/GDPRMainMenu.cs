using Zeza.Engine;

namespace Orun_Plix;

/// <summary>The consent form as one of the pages that the menu opens by itself.</summary>
public sealed class GDPRMainMenu : Component
{
    /// <summary>A new player first gets to know the game.</summary>
    public static bool IsDue => GDPRScript.Status == ConsentStatus.Required && DataManager.Instance.GetTotalLevelsCompleted() > 0;

    public void ShowForm() => GDPRScript.Instance?.ShowForm();
}
