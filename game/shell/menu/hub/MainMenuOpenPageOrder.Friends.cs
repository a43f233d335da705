using System.Collections;
using System.Globalization;
using UTF;
using Zeza.Engine;
using Zeza.Server;

namespace Orun_Plix;

// What friends have sent since the last run: four collections are looked into, once each.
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

    static readonly PerRun<int> nextMail = new(() => 0);

    static bool IsMailUnread => !UtilityData.bIsStartOrderDone && !IsFirstRun && Manager.userData.PlayerID != "";

    IEnumerator ReadMail()
    {
        if (!UtilityClass.IsConnectedToInternet())
        {
            UtilityData.bIsStartOrderDone = true;
            yield break;
        }
        var (kind, collection, open) = Mail[nextMail.Value];
        double limit = Stage.Time.RealNow + Patience;
        yield return Wait.Until(() => Settings.Current.Server != "" || Stage.Time.RealNow > limit);
        var waiting = CloudDocuments.ReadAll(string.Format(CultureInfo.InvariantCulture, collection, PathName.OfPlayer(Manager.userData.PlayerID)));
        yield return Wait.Until(() => waiting.IsCompleted || Stage.Time.RealNow > limit);
        bool any = waiting is { IsCompletedSuccessfully: true, Result.Count: > 0 };
        if (any) yield return Wait.Until(() => IsBare && IsCalm);
        UtilityData.bIsStartOrderDone = ++nextMail.Value == Mail.Length;
        if (any && !SeenMail.Has(kind)) open(mainMenuPage.MainMenuUpdated);
    }
}
