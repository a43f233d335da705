using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>Once the pig has given all it had, stars only count in the ranks: what is shown or said beside them changes.</summary>
public sealed class AfterThePig : ListeningComponent
{
    /// <summary>What promises the pig, and what comes in its place.</summary>
    public SceneObject? Pig, Instead;

    /// <summary>What this object's label says then.</summary>
    public string LocalizationKey = "";

    protected override void OnShown() => Follow(Refresh);

    void Refresh()
    {
        if (!PiggyBank.IsEmpty) return;
        Pig?.Hide();
        Instead?.Show();
        if (LocalizationKey != "") Get<LocalizeText>()!.LocalizationKey = LocalizationKey;
    }
}
