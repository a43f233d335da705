using System.Collections;
using System.Globalization;
using UTF;
using Zeza.Engine;
using Zeza.Server;

namespace Orun_Plix;

// What friends have sent: once a run four collections are looked into, each when the page of the one before has been closed.
public sealed partial class MainMenuOpenPageOrder
{
    static readonly (string Collection, Action<MainMenuUpdated> Open, bool IsInStore)[] Mail =
    [
        ("ZaraVeduruz/{0}/Sharing", menu => menu.OpenClaimPage(), true),
        ("ZezaFriendRequest/{0}/Requests", menu => menu.CheckOpenUserFriendsRequestPage(), false),
        ("ZaraVeduruz/{0}/Requests", menu => menu.OpenRequestPage(), true),
        ("ZezaPlayerChallenges/{0}/Challenges", menu => menu.OpenChallenges(), false),
    ];

    int mailRead = Mail.Length; // how many of them; a game that is played over the menu interrupts it

    IEnumerator ReadMail()
    {
        if (!UtilityData.bIsStartOrderDone && Manager.userData.PlayerID != "")
        {
            UtilityData.bIsStartOrderDone = true;
            if (UtilityClass.IsConnectedToInternet()) mailRead = 0;
        }
        yield return Wait.Until(() => Settings.Current.Server != "");
        while (mailRead < Mail.Length)
        {
            var (collection, open, isInStore) = Mail[mailRead];
            var waiting = CloudDocuments.ReadAll(string.Format(CultureInfo.InvariantCulture, collection, PathName.OfPlayer(Manager.userData.PlayerID)));
            yield return Wait.Until(() => waiting.IsCompleted);
            if (!waiting.IsCompletedSuccessfully) yield break;
            if (waiting.Result.Count > 0) yield return Wait.Until(() => IsBare);
            mailRead++;
            if (waiting.Result.Count == 0) continue;
            Unread.Open(() => open(mainMenuPage.MainMenuUpdated));
            if (isInStore) yield return LeaveStoreWithSharing();
            yield return Wait.Until(() => IsBare);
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
