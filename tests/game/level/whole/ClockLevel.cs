using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tests;

/// <summary>What a player does in a level.</summary>
/// <param name="Where">Leads to where it is done, if that isn't seen already; or nothing.</param>
/// <param name="What">What it is done to.</param>
/// <param name="How">The taps and drags.</param>
sealed record Deed(string Where, string What, string How);

/// <summary>The level "Midnight" of the test content, which is made of scene data alone, played with the pointer.</summary>
sealed class ClockLevel : IDisposable
{
    /// <summary>The way through the level.</summary>
    public static readonly Deed[] Way =
    [
        new("#room/desk", "#desk-top/drawer", "tap #desk-top/drawer"),
        new("#room/desk", "#desk-top/note", "tap #desk-top/note"),
        new("", "#inventory/Note", "tap #inventory/Note; wait 0.6; tap #views/inner-close"),
        new("#room/safe", "#lock/try", "tap #lock/wheel-1/up; tap #lock/wheel-1/up; tap #lock/wheel-2/down; tap #lock/wheel-2/down; tap #lock/wheel-2/down; tap #lock/try"),
        new("", "#room/key", "tap #room/key"),
        new("", "#room/door", "drag #inventory/Key #room/door"),
        new("#room/way", "#yard/buckets", "tap #yard/buckets; tap #pond/middle; wait 1.4"),
        new("#to-crate", "#chest/spool", "tap #chest/spool; tap #chest/bow; tap #chest/bell; tap #chest/feather; tap #chest/pin"),
        new("#to-crate", "#chest/globe-shut", "tap #chest/globe-shut"),
        new("#to-crate", "#chest/coin", "tap #chest/coin; tap #chest/mirror; tap #chest/anchor; tap #chest/fish; tap #chest/ticket"),
        new("#to-crate", "#chest/knives-strap", "tap #chest/knives-strap; tap #chest/scissors; tap #chest/die; tap #chest/key; tap #chest/letter"),
        new("#to-crate", "#chest/chick-sits", "tap #chest/chick-sits; tap #chest/shell; tap #chest/chick-stands; tap #chest/egg"),
        new("#to-crate", "#crate-game/take", "tap #crate-game/take"),
        new("#yard/house", "#room/clock", "drag #inventory/Gear #room/clock"),
        new("", "#to-weights", "tap #to-weights; wait 0.6; tap #weights-game/decline; wait 0.6; tap #weights/sun; tap #weights/moon; tap #weights/star"),
    ];

    readonly GameRun run;
    int done;

    /// <param name="greeted">Whether the letter and the talk at its beginning are over.</param>
    /// <param name="files">What the player has, for one who comes back.</param>
    public ClockLevel(bool greeted = true, IReadOnlyDictionary<string, byte[]>? files = null)
    {
        run = new GameRun(files is null ? null : FolderWith(files));
        Open();
        if (greeted) Do("tap #hud/letter/close; wait 1; tap #speech/skip; wait 2");
    }

    static string FolderWith(IReadOnlyDictionary<string, byte[]> files)
    {
        string folder = Directory.CreateTempSubdirectory("zeza-game-").FullName;
        foreach (var (name, bytes) in files)
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.Combine(folder, name))!);
            File.WriteAllBytes(Path.Combine(folder, name), bytes);
        }
        return folder;
    }

    public Stage Stage => run.Stage;
    public string DataFolder => run.DataFolder;
    public BaseLevelManager Hub => Stage.Find.First<BaseLevelManager>()!;
    public ZezaDataManager Wallet => Hub.MainContainerLevelManager.GameManager.ZezaDataManager;

    void Open()
    {
        Stage.Content.AddFolder(Path.Combine(Stage.Options.ContentFolder, "..", "tests", "game", "level", "content"));
        new Headless(Stage).Open("Clock");
    }

    public void KillAndOpen()
    {
        run.KillAndRestart();
        Open();
    }

    public void Do(string steps) => new Steps(new Headless(Stage)).Do(steps);
    public void Play(float seconds) => run.Play(seconds);

    /// <summary>Goes to where a deed is done, unless the player is there.</summary>
    public void Go(Deed deed)
    {
        if (deed.Where != "" && !Sees(deed)) Do($"tap {deed.Where}; wait 1");
    }

    /// <summary>Plays on until the next thing to do is done to this.</summary>
    public void PlayUntil(string what)
    {
        for (; Way[done].What != what; done++)
        {
            Go(Way[done]);
            Do(Way[done].How);
            Play(8);
        }
    }

    public bool Sees(Deed deed) => Thing(deed.What).ShownInScene;

    /// <summary>The thing that a step calls "#id" or "#id/part".</summary>
    public SceneObject Thing(string name)
    {
        string[] path = name[1..].Split('/');
        var found = Hub.Object.Scene.ById(path[0])!;
        return path.Length == 1 ? found : found.Tree().First(part => part.Id == path[1] || part.Name == path[1]);
    }

    public void Dispose() => run.Dispose();
}
