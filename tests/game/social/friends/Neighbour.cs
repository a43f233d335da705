using System.Runtime.CompilerServices;
using Orun_Plix;
using UTF;
using Zeza.Engine;

namespace Zeza.Tests;

/// <summary>A player on the depot's server, with a data folder of his own. One game runs at a time, so that friends take turns.</summary>
sealed class Neighbour : IDisposable
{
    static Stage? running;

    readonly StageOptions options;

    public Neighbour(Depot depot, string name, params Neighbour[] friends)
    {
        options = new StageOptions
        {
            Headless = true, DataFolder = Directory.CreateTempSubdirectory("zeza-game-").FullName, ContentFolder = depot.Content,
        };
        Reach(new Uri($"{depot.Server.Address}"));
        foreach (var asked in new[] { "Failed to download XML file", "Failed to get location", "Timer.php" }) LoggedErrors.Allow(asked);
        Begin();
        (Data.userData.PlayerUserName, Data.userData.PlayerUserImage, Record.GoldCoinCount, Record.KeyCount) = (name, name.Length + 1, 50, 5);
        Data.SaveGameData();
        Await(() => PlayerIdentity.Register());
        Id = Data.userData.PlayerID;
        foreach (var friend in friends) Await(() => PlayerDatabase.AddFriend(Id, friend.Id).Answer());
    }

    public string Id { get; }
    public string Folder => options.DataFolder;
    public Stage Stage => running!;
    public DataManager Data => DataManager.Instance;
    public GameData Record => Data.gameData;

    /// <summary>Has his next start look for the server there.</summary>
    public Neighbour Reach(Uri server)
    {
        File.WriteAllText(Path.Combine(Folder, "settings.json"), $$"""{ "server": "{{server}}" }""");
        return this;
    }

    void Begin()
    {
        End();
        running = Game.Begin(options);
        UtilityData.UnaskedPosters ??= false;
        new Headless(Stage).Open(Game.FirstScene);
        Do("wait 0.1");
    }

    /// <summary>Kills whichever game runs, and starts this player's up to its menu.</summary>
    /// <param name="mail">Lets the pages of what friends have sent open by themselves.</param>
    public Neighbour Start(bool mail = false)
    {
        Begin();
        MenuRun.LetNothingWait(Record);
        UtilityData.bIsStartOrderDone = !mail;
        UtilityData.brightnessCheck = false;
        UtilityData.isStart = true; // the desk is in its place at once
        MenuRun.SplashOf(Stage)!.Speed = 0; // or the menu comes meanwhile, and opens the page that a message is about
        Await(() => PlayerIdentity.CheckIfPlayerExists());
        Await(Data.GetFriendsListFromDB);
        UntilCloudHolds(Zeza.Server.PushRelay.MessagesOf(Await(PushService.GetToken)), 0);
        Stage.PlayUntilSent(); // Whose friend isn't known yet is told of once his friends are listed.
        UtilityData.NotificationType = "";
        Do("tap splash; wait 1.4; scene NewMainMenu; wait 1");
        // What the menu itself makes up for would else meet what the test sends.
        Until(() => ZezaUserProfileManager.Instance!.IsAnswered);
        Await(async () => { await GiftsUnderWay.CatchUp(); return true; });
        return this;
    }

    public void Do(string steps) => new Steps(new Headless(Stage)).Do(steps);

    /// <summary>Taps one thing after the other, each as soon as it is there.</summary>
    public void Tap(string things)
    {
        foreach (var thing in things.Split(' '))
        {
            UntilReached(thing);
            Do("wait 0.3");
            UntilReached(thing); // a list may be asked for anew meanwhile
            Do($"tap {thing}; wait 0.3");
        }

        void UntilReached(string thing) =>
            Until(() => new Finder(Stage) is var finder && finder.Shown(thing).Any() && finder.Reach(finder.Thing(thing)) is not null, thing);
    }

    public bool Sees(string thing) => new Finder(Stage).Sees(thing);
    public void Until(string thing) => Until(() => Sees(thing), thing);
    public void UntilGone(string thing) => Until(() => !Sees(thing), "the end of " + thing);

    /// <summary>All that can be read on the things of that name, from the top.</summary>
    public string[] Read(string things) =>
        [.. new Finder(Stage).Shown(things).OrderByDescending(thing => thing.CanvasAt.Y).Select(thing => thing.Get<Label>()!.Text)];

    public void UntilRead(string things, params string[] texts) =>
        Until(() => Read(things).SequenceEqual(texts), $"{string.Join('|', texts)} on {things}");

    public void Until(Func<bool> done, [CallerArgumentExpression(nameof(done))] string? what = null) => Stage.PlayUntil(done, what);

    public T Await<T>(Func<Task<T>> question, [CallerArgumentExpression(nameof(question))] string? what = null)
    {
        Task<T>? answer = null;
        Stage.Post(() => answer = question());
        Until(() => answer is { IsCompleted: true }, what);
        return answer!.GetAwaiter().GetResult();
    }

    /// <summary>Leaves a document in the cloud, as a friend's game does while this one runs.</summary>
    public void Receive(string collection, string json) =>
        Await(() => CloudDocuments.Add(collection, System.Text.Json.Nodes.JsonNode.Parse(json)!.AsObject()));

    public void UntilCloudHolds(string collection, int documents) =>
        Until(() => Await(() => CloudDocuments.ReadAll(collection)).Count == documents, $"{documents} in {collection}");

    /// <summary>Takes the network away for one deed, which has to end in a word of its failure, unless it is made up for by itself.</summary>
    public void Failing(string taps, string? word = "message/t-banner")
    {
        foreach (var failure in new[] { "DEV : ", "Error ", "Marking messages" }) LoggedErrors.Allow(failure);
        Stage.Device.Offline = true;
        Tap(taps);
        if (word is not null) UntilRead(word, Zeza_Common.LocalizationManager.Localize("Social_Failed"));
        Stage.PlayUntilSent(); // what follows from the failure has to fail, too
        Stage.Device.Offline = false;
    }

    static void End()
    {
        running?.Frame();
        running?.Kill();
        running = null;
    }

    public void Dispose()
    {
        End();
        Directory.Delete(Folder, recursive: true);
    }
}
