/*
 * Ties the toggle to the stored answer both ways: a change goes to GDPRScript.Answer, which raises
 * consentCheck, and that sets the toggle again.
 */
using UTF;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Makes the toggle beside it the switch for posters that come unasked.</summary>
[NotForDownloads]
public sealed class PosterSwitch : Component
{
    Toggle Toggle => Get<Toggle>()!;

    protected override void OnCreated() => Toggle.OnChanged.Add(on => GDPRScript.Instance?.Answer(on));

    protected override void OnEnabled()
    {
        DataManager.Instance.consentCheck.Add(ShowAnswer);
        // An answer given while this was disabled raised no call here.
        ShowAnswer();
    }

    protected override void OnDisabled() => DataManager.Instance.Alive()?.consentCheck.Remove(ShowAnswer);

    void ShowAnswer() => Toggle.Ticked = !UtilityData.STOP_INTERTITIAL_ADS;
}
