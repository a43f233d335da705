using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Writes the options of a list in the player's language.</summary>
public sealed class LocalizedDropdown : Component
{
    /// <summary>One key for each option.</summary>
    public List<string> LocalizationKeys = [];

    protected override void OnStarted()
    {
        Localize();
        LocalizationManager.OnLocalizationChanged.Add(Localize);
    }

    protected override void OnDestroyed() => LocalizationManager.OnLocalizationChanged.Remove(Localize);

    void Localize()
    {
        if (Get<Dropdown>() is not { } dropdown) return;
        dropdown.Options = [.. LocalizationKeys.Select(key => LocalizationManager.Localize(key))];
        dropdown.Value = dropdown.Value; // Shows the choice anew.
    }
}
