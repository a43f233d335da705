using UTF;
using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>Every list of players: its scopes, its search, and what it says while it waits, is empty or has failed.</summary>
public sealed class PlayerList : Component
{
    // The widest is everybody's; the others are called by the player's own place, if that is known.
    static readonly string[] scopeNames = ["Social_World", "Zeza_C_B335", "Zeza_C_B364", "Zeza_C_B365"];

    /// <summary>Each of its rows holds so many <see cref="PlayerRow"/>s side by side.</summary>
    public required ReusingList Lines;
    public int Columns = 1;

    public TabRow? Scopes;
    public InputField? Search;
    public SceneObject? Clear;
    public required SceneObject Waiting, Failed;
    public required LocalizeText Note;

    /// <summary>What is said when the list is empty in the widest scope.</summary>
    public string EmptyKey = "Social_No_Friends";

    /// <summary>Another scope can be chosen while the list is waited for; the last choice counts.</summary>
    public bool ChoosesWhileWaiting;

    /// <summary>A row was tapped.</summary>
    public SceneEvent<PlayerProfile> OnChosen = new();

    /// <summary>It holds other players than before.</summary>
    public SceneEvent OnListed = new();

    Func<Task<List<PlayerProfile>>>? ask;
    Func<List<PlayerProfile>?> known = () => null;
    List<PlayerProfile>? friends;
    int asked;
    string sought = ""; // what is typed while friends are fetched doesn't count

    /// <summary>Gives a row its keys; called whenever one comes into sight.</summary>
    public Action<PlayerRow, PlayerProfile>? Dress { get; set; }

    /// <summary>The players in the order of their rows.</summary>
    public List<PlayerProfile> Shown { get; private set; } = [];

    /// <summary>Rises whenever the list is made anew; a search only sorts friends.</summary>
    public int Made { get; private set; }

    /// <summary>0 the world, 1 the player's country, 2 his state, 3 his city.</summary>
    public int Scope { get; private set; }

    public string SearchText => Search?.Text ?? "";

    /// <summary>Friends are being fetched: meanwhile they are neither asked for again nor searched.</summary>
    public bool IsRefreshing => friends is not null && Waiting.Shown;

    protected override void OnCreated()
    {
        Scopes?.OnChosen.Add(ChooseScope);
        Search?.OnChanged.Add(_ => Seek());
        ZezaUserProfileData.Changed.Add(FollowFriends);
    }

    protected override void OnDestroyed() => ZezaUserProfileData.Changed.Remove(FollowFriends);

    /// <summary>Lists the player's friends in the server's order, and follows whenever they change. The server is asked only if none is known.</summary>
    public void ShowFriends()
    {
        friends = [];
        Begin(async () => await DataManager.Instance.GetFriendsListFromDB() ? FriendsInScope() : throw new HttpRequestException(), FriendsInScope);
    }

    /// <summary>Lists what the server answers, and asks it again for another scope or search.</summary>
    /// <param name="answered">What it has answered before to the same question, if that is kept: then it isn't asked.</param>
    public void Show(Func<Task<List<PlayerProfile>>> question, Func<List<PlayerProfile>?>? answered = null)
    {
        friends = null;
        Begin(question, answered ?? (() => null));
    }

    /// <summary>Asks anew, because the player wants it.</summary>
    public void Refresh()
    {
        NameScopes();
        if (!UtilityClass.IsConnectedToInternet()) DataManager.Instance.NoInternetPopUp.Raise();
        else if (!Waiting.Shown) Reload();
    }

    /// <summary>Asks anew, and lists nobody until the answer has come. Only the last question counts.</summary>
    public void Reload()
    {
        if (ask is not null) Log.Watch(Load(ask, ++asked), "Listing players");
    }

    /// <summary>Shows the list from its top, after the question has changed.</summary>
    public void Look()
    {
        Clear?.Shown = SearchText != "";
        var players = known();
        if (friends is null) (asked, Waiting.Shown, Failed.Shown) = (asked + 1, false, false);
        Lines.View!.VerticalPlace = 1;
        List(players ?? []);
        if (players is null || friends is { Count: 0 } && SearchText == "" && !IsRefreshing) Reload();
    }

    public void ClearSearch() => SearchFor("");

    public void SearchFor(string text)
    {
        Search?.Text = text;
        Seek();
    }

    void Seek()
    {
        if (IsRefreshing) return;
        sought = SearchText;
        Clear?.Shown = sought != "";
        SortFriends();
        if (friends is null || SearchText != "") Look();
        else List(FriendsInScope()); // from where the player is
    }

    /// <summary>Dresses the rows in sight anew.</summary>
    public void Redraw() => Lines.Refresh();

    void Begin(Func<Task<List<PlayerProfile>>> question, Func<List<PlayerProfile>?> answered)
    {
        (ask, known, Scope) = (question, answered, 0);
        Scopes?.Chosen = 0;
        NameScopes();
        BeginScope();
    }

    void NameScopes()
    {
        var own = PlayerProfile.Own;
        foreach (var (scope, tab) in (Scopes?.Tabs ?? []).Index())
            tab.Label!.Text = own.PlaceCalled(scope) is { Length: > 0 } place ? place : LocalizationManager.Localize(scopeNames[scope]);
    }

    void BeginScope()
    {
        Made++;
        Search?.Text = sought = "";
        if (friends is not null) friends = KnownFriends;
        Look();
    }

    void ChooseScope(int scope)
    {
        if (Waiting.Shown && !ChoosesWhileWaiting)
        {
            Scopes!.Chosen = Scope;
            return;
        }
        if (friends is null && !UtilityClass.IsConnectedToInternet())
        {
            Scopes!.Chosen = Scope;
            DataManager.Instance.NoInternetPopUp.Raise();
            return;
        }
        Scope = scope;
        BeginScope();
    }

    async Task Load(Func<Task<List<PlayerProfile>>> question, int turn)
    {
        Made++;
        (Waiting.Shown, Failed.Shown, sought) = (true, false, "");
        List([]);
        List<PlayerProfile>? answer = null;
        try { answer = await question(); }
        catch (HttpRequestException) { } // the request has told the log, and the player is told below
        if (this == null || turn != asked) return;
        (Waiting.Shown, Failed.Shown) = (false, answer is null);
        List(answer ?? FriendsInScope()); // Friends are known without an answer too.
    }

    void List(List<PlayerProfile> players)
    {
        Shown = players;
        Lines.Fill = Fill;
        Lines.Count = (players.Count + Columns - 1) / Columns;
        Say();
        OnListed.Raise();
    }

    void Say()
    {
        string key = Waiting.Shown ? "Board_Waiting"
            : friends is null && SearchText != "" ? "Social_Not_Found"
            : friends is { Count: 0 } || Scope == 0 ? EmptyKey
            : ""; // only nobody from there
        Note.Object.Shown = key != "" && Shown.Count == 0 && !Failed.Shown;
        Note.LocalizationKey = key;
    }

    void Fill(SceneObject line, int number)
    {
        foreach (var (column, row) in line.GetInChildren<PlayerRow>(hiddenToo: true).Index())
        {
            var player = Shown.ElementAtOrDefault(number * Columns + column);
            row.Object.Shown = player is not null;
            if (player is null) continue;
            row.Show(player, Scope);
            row.Chosen = OnChosen.Raise;
            row.Object.Alpha = friends is not null && Match(player) == 0 ? 0.35f : 1;
            Dress?.Invoke(row, player);
        }
    }

    void FollowFriends()
    {
        if (friends is null) return;
        Made++;
        friends = KnownFriends;
        if (sought != "") SortFriends();
        List(FriendsInScope());
    }

    static List<PlayerProfile> KnownFriends => [.. ZezaUserProfileData.PlayerFriends.Values];

    // A search hides no friend: it brings those to the top who match it, by their names. An ended one leaves all from A to Z.
    void SortFriends() => friends = friends?.OrderByDescending(Match)
        .ThenBy(friend => Match(friend) > 0 ? friend.Name : "", StringComparer.CurrentCulture).ToList();

    List<PlayerProfile> FriendsInScope()
    {
        string near = PlayerProfile.Own.PlaceOf(Scope);
        return friends?.FindAll(friend => friend.PlaceOf(Scope) == near) ?? [];
    }

    int Match(PlayerProfile player) => player.Name.IndexOf(sought, StringComparison.OrdinalIgnoreCase) switch { 0 => 2, > 0 => 1, _ => 0 };
}
