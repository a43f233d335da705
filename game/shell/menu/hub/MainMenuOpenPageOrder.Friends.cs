using System.Collections;
using System.Globalization;
using UTF;
using Zeza.Engine;
using Zeza.Server;

namespace Orun_Plix;

// What friends have sent: once a run four collections are looked into, each when the page of the one before has been closed.
public sealed partial class MainMenuOpenPageOrder
{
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
        yield return Wait.Until(() => Settings.Current.Server != "");
        foreach (var (kind, collection, open) in Mail)
        {
            var waiting = CloudDocuments.ReadAll(string.Format(CultureInfo.InvariantCulture, collection, PathName.OfPlayer(Manager.userData.PlayerID)));
            yield return Wait.Until(() => waiting.IsCompleted);
            if (!waiting.IsCompletedSuccessfully) yield break;
            if (waiting.Result.Count == 0) continue;
            yield return Wait.Until(() => IsBare);
            if (SeenMail.Has(kind)) continue;
            open(mainMenuPage.MainMenuUpdated);
            if (kind is MailKind.Gifts or MailKind.Wishes) yield return LeaveStoreWithSharing();
        }
    }

    // The store was only the way there.
    IEnumerator LeaveStoreWithSharing()
    {
        var store = mainMenuPage.StorePageScript;
        if (store.secondaryStorePage.SharingPanel?.Get<Furniture>() is not { } sharing) yield break;
        yield return Wait.Until(() => !sharing.Active || sharing.Closing);
        store.Get<Furniture>()!.Close();
    }
}
