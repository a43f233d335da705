using UTF;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>A button's link, by its name in the settings. While it leads nowhere, the button is gone.</summary>
public sealed class WeblinkSO : Component
{
    public required string Link;

    /// <summary>Says which event tells of a click, 1 to 5.</summary>
    public int id;

    public string url => UtilityData.Page(Link);

    protected override void OnCreated() => Object.Shown = url != "";
}
