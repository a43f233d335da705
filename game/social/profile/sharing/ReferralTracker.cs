/*
 * Each showing starts a routine that waits for a server and a connection, then asks for an
 * invitation, unless the saved flag says that this was done. An answer, even an empty one, sets
 * the flag; a request that throws leaves it unset, so the next showing asks again.
 */
using System.Collections;
using UTF;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Asks the player server, once in the life of an installation, whether it keeps an invitation for this address.</summary>
public sealed class ReferralTracker : ListeningComponent
{
    const string osType = "unKnown";

    sealed record IPResponse(string? Ip);
    sealed record ReferralDataNew(string? Invite);

    protected override void OnShown() => CheckAnfGive();

    public void CheckAnfGive()
    {
        if (!Game.OneTimeReferralCheck) StartRoutine(Look());
    }

    IEnumerator Look()
    {
        yield return Wait.Until(() => Settings.Current.Server != "" && UtilityClass.IsConnectedToInternet());
        Log.Watch(CheckReferral(), "Failed to check referral");
    }

    async Task CheckReferral()
    {
        string server = Settings.Current.Server;
        var address = await WebRequest.Get(server + "address?format=json").Answer<IPResponse>();
        var found = await WebRequest.Get($"{server}Referral/get_referral.php?os={osType}").Answer<ReferralDataNew>();
        // Showings that come before the first answer each start a routine, so the flag is tested
        // again after the awaits: only the first to get here goes on.
        if (Game.OneTimeReferralCheck) return; // two have asked
        Game.OneTimeReferralCheck = true;
        Manager.SaveGameData();
        if (found?.Invite is not { Length: > 0 } code)
        {
            Log.Info("No referral code found. userip" + address?.Ip);
            return;
        }
        Log.Info("Referral Code Found: " + code);
        // Stored first, so the code is kept even when there is no ReferralManager to take it.
        Stage.Current.Prefs.Set("ReferralCode", code);
        ReferralManager.Instance?.ProcessReferredTokenIOS(code);
    }

    public void OpenLink() => Links.Open(UtilityData.TrackReferral(Settings.Current.Server));
}
