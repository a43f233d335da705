using UTF;
using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>Who the player is on the player server: finds or registers him, and keeps what it knows of him up to date.</summary>
/// <remarks>It belongs to no scene, so that an id isn't lost when it comes after the player has gone on.</remarks>
public static class PlayerIdentity
{
    public const int LongestName = 20;
    const int WidestName = 16;
    const string Successful = "Successful", Numbered = "Player ";

    static readonly PerRun<Task<bool>?> fetching = new(() => null);

    public static bool IsFetchingPlayerInfo => fetching.Value is { IsCompleted: false };

    static DataManager Manager => DataManager.Instance;
    static UserData User => Manager.userData;

    /// <summary>A name as it may stand on a card; empty if nothing of it may.</summary>
    public static string Tidy(string name) =>
        WrittenByOthers.Narrow(string.Concat(Zeza.Server.Records.Clean(WrittenByOthers.Text(name, name.Length)).EnumerateRunes().Take(LongestName)), WidestName).Trim();

    /// <summary>Whether a name is the one that a player has until he says another.</summary>
    public static bool IsNumber(string name) => name.StartsWith(Numbered, StringComparison.Ordinal) && int.TryParse(name[Numbered.Length..], out _);

    /// <summary>The name of an account on a board. The player's own may still have an earlier one there, which would look like a stranger's.</summary>
    public static string CalledOnBoard(string account, string name) =>
        account == AccountService.Player?.Id || account == GamesService.LocalUser?.Id ? GamesService.LocalUser?.Name ?? User.PlayerUserName : WrittenByOthers.Name(name);

    /// <summary>A name of the player's, told to himself among others.</summary>
    public static string You(string name) => $"{name} ({LocalizationManager.Localize("Zeza_C_B313")})";

    /// <summary>Gives the player an id if he has none; false when the server can't be reached.</summary>
    /// <param name="lookedUp">Called as soon as it is known whether he has one; somebody new gets his later.</param>
    public static async Task<bool> Register(Action? lookedUp = null)
    {
        if (IsFetchingPlayerInfo) await fetching.Value!;
        if (User.PlayerID == "") return await CheckIfPlayerExists(register: true, lookedUp);
        lookedUp?.Invoke();
        return true;
    }

    /// <summary>Makes sure that the server knows the player, and tells whether it has answered.</summary>
    /// <param name="register">Also somebody who hasn't chosen a name or signed in.</param>
    public static Task<bool> CheckIfPlayerExists(bool register = false, Action? lookedUp = null)
    {
        if (!IsFetchingPlayerInfo) return fetching.Value = Identify(register, lookedUp);
        Log.Info("DEV : ALREADY FETCHING PLAYER INFO");
        return fetching.Value!;
    }

    /// <summary>Registers who is signed in only after the menu has looked for him, and took him for somebody who stays unknown.</summary>
    public static void CatchUpWithSignIn()
    {
        if (fetching.Value is not null && User.PlayerID == "") Log.Watch(CheckIfPlayerExists(), "Looking for the player");
    }

    static async Task<bool> Identify(bool register, Action? lookedUp)
    {
        if (Settings.Current.Server == "") return false;
        try
        {
            // Only a clear "nobody" leads on to the next way: a failure must never give the player a second identity.
            var known = (User.PlayerID == "" ? null : await PlayerProfile.Fetch(User.PlayerID)) ?? await PlayerOfDevice();
            if (known is null && !register && !User.IsPlayerUserCreated && GamesService.LocalUser is null) return true;
            lookedUp?.Invoke();
            await Welcome(known ?? await AddNewPlayerToDB());
            return true;
        }
        catch (HttpRequestException) { return false; } // the request has told the log
    }

    static async Task<PlayerProfile?> PlayerOfDevice()
    {
        string id = await PlayerDatabase.CheckDevice(Stage.Current.Device.Id).Answer();
        if (id is "" or "ID Does Not Exist" || await PlayerProfile.Fetch(AsId(id)) is not { } player) return null;
        // Who has said how he is called is so everywhere, whatever a friend's computer says.
        if (!User.IsPlayerUserCreated && player.Name != "") (User.PlayerUserName, User.PlayerUserImage) = (player.Name, player.Face);
        TakeId(id, ofThisDevice: true);
        return player;
    }

    static async Task<PlayerProfile> AddNewPlayerToDB()
    {
        if (!User.IsPlayerUserCreated) TakeNameOfAccount();
        SetUserData();
        string id = await PlayerDatabase.AddPlayer(User.PlayerUserID, User.PlayerUserName, Stage.Current.Device.Id).Answer();
        TakeId(AsId(id), ofThisDevice: false);
        return new PlayerProfile(User.PlayerID, User.PlayerUserName, Account: User.PlayerUserID);
    }

    // Who signs in has said how he is called, and isn't asked again.
    static void TakeNameOfAccount()
    {
        if (GamesService.LocalUser is { } account && Tidy(account.Name) is { Length: > 0 } name)
            User.PlayerUserName = name;
    }

    static string AsId(string answer) => PlayerProfile.IsId(answer) ? answer : throw new HttpRequestException("the answer is no id");

    static void TakeId(string id, bool ofThisDevice)
    {
        (User.PlayerID, User.IsPlayerUserCreated, User.IsPlayerDeviceRegistered, User.IsPlayerAddedToDB) = (id, true, ofThisDevice, false);
        Manager.SaveUserData();
        ZezaUserProfileData.Clear();
        Manager.InvokeUIUpdate();
    }

    // All that the server may have missed is sent again.
    static async Task Welcome(PlayerProfile known)
    {
        UtilityData.bIsAdmin = known.Admin;
        SetUserData();
        var own = PlayerProfile.Own;
        if (!User.IsPlayerDeviceRegistered && (await PlayerDatabase.AddDevice(own.Id, Stage.Current.Device.Id)).Text == Successful)
        {
            User.IsPlayerDeviceRegistered = true;
            Manager.SaveUserData();
        }
        if ((own.Name, own.Face, own.Account, own.Stars, own.Levels) != (known.Name, known.Face, known.Account, known.Stars, known.Levels))
            await UpdatePlayerInDB();
        await UpdatePlayerLocation();
        if (UtilityData.bADBlockDetected != -1) _ = PlayerDatabase.UpdateAdBlocker(own.Id, UtilityData.bADBlockDetected);
        Manager.AddPendingFriends();
        if (ZezaUserProfileData.PlayerFriends.Count == 0) await Manager.GetFriendsListFromDB();
    }

    /// <summary>Brings the profile in line with the game and the account, and tells whether that changed it.</summary>
    public static bool SetUserData()
    {
        var before = PlayerProfile.Own;
        User.PlayerUserID = GamesService.LocalUser?.Id ?? ""; // each friend's server knows him by another one
        if (User.PlayerUserName == "") TakeNameOfAccount();
        if (User.PlayerUserName == "") User.PlayerUserName = $"{Numbered}{Stage.Current.Chance.Next(100_000, 999_999)}";
        (User.PlayerStarCount, User.PlayerLevelCount) = (Manager.gameData.TotalStarCount, Manager.GetTotalLevelsCompleted());
        if (PlayerProfile.Own == before) return false;
        Manager.SaveUserData();
        return true;
    }

    /// <summary>Sends name, face and counts; false when they didn't arrive.</summary>
    public static async Task<bool> UpdatePlayerInDB() => User.PlayerID != "" && (await PlayerDatabase.UpdatePlayer(User)).Good;

    /// <summary>Sends where the player is, and whether others may know; false when it didn't arrive. The settings may know the place, else the location service does. Without its answer he is where he was.</summary>
    public static async Task<bool> UpdatePlayerLocation()
    {
        if ((Settings.Current.Place ?? DataManager.PlaceByService) is { } place) (User.PlayerCountry, User.PlayerState, User.PlayerCity) = place;
        Manager.SaveUserData();
        Manager.InvokeUIUpdate();
        return (await PlayerDatabase.UpdateLocation(User)).Good;
    }

    /// <summary>Deletes the player on the server, and only then all that the device knows of him, also under which name he has signed in; false when the server didn't.</summary>
    public static async Task<bool> DeletePlayerAccount()
    {
        if (IsFetchingPlayerInfo) await fetching.Value!;
        if ((await PlayerDatabase.DeletePlayer(User.PlayerID)).Text != Successful) return false;
        ZezaUserProfileData.Forgotten.Raise();
        GamesService.SignOut(); // or the next menu would register him anew
        AccountService.SignOut();
        Manager.DeleteUserData();
        Manager.InitializeChatData();
        UtilityData.bIsAdmin = 0;
        ZezaUserProfileData.Clear();
        return true;
    }
}
