using System.Collections;
using System.Globalization;
using UTF;
using Zeza.Engine;
using Zeza.Server;

namespace Orun_Plix;

// What friends have sent: once a run four collections are looked into, each when the page of the one before has been closed.
public sealed partial class MainMenuOpenPageOrder
{
    const float Patience = 5;

    static readonly (MailKind Kind, string Collection, Action<MainMenuUpdated> Open)[] Mail =
    [
        (MailKind.Gifts, "ZaraVeduruz/{0}/Sharing", menu => menu.OpenClaimPage()),
        (MailKind.FriendRequests, "ZezaFriendRequest/{0}/Requests", menu => menu.CheckOpenUserFriendsRequestPage()),
        (MailKind.Wishes, "ZaraVeduruz/{0}/Requests", menu => menu.OpenRequestPage()),
        (MailKind.Challenges, "ZezaPlayerChallenges/{0}/Challenges", menu => menu.CheckOpenChallengeFriendsListPanel()),
    ];

    IEnumerator ReadMail()
    {
        if (UtilityData.bIsStartOrderDone || Manager.userData.PlayerID == "") yield break;
        UtilityData.bIsStartOrderDone = true;
        if (!UtilityClass.IsConnectedToInternet()) yield break;
        foreach (var (kind, collection, open) in Mail)
        {
            double limit = Stage.Time.RealNow + Patience;
            yield return Wait.Until(() => Settings.Current.Server != "" || Stage.Time.RealNow > limit);
            var waiting = CloudDocuments.ReadAll(string.Format(CultureInfo.InvariantCulture, collection, PathName.OfPlayer(Manager.userData.PlayerID)));
            yield return Wait.Until(() => waiting.IsCompleted || Stage.Time.RealNow > limit);
            if (waiting is not { IsCompletedSuccessfully: true, Result.Count: > 0 }) continue;
            yield return Wait.Until(() => IsBare);
            if (!SeenMail.Has(kind)) open(mainMenuPage.MainMenuUpdated);
        }
    }
}
