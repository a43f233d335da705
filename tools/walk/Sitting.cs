using System.Text;
using System.Text.Json;
using Orun_Plix;
using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tools;

/// <summary>One run of the game in a walk, from the level's opening to its end or a kill, and what a player can tell about it.</summary>
internal sealed class Sitting
{
    static readonly JsonSerializerOptions WithFields = new() { IncludeFields = true };

    [ThreadStatic] static MemoryStream? writing;
    [ThreadStatic] static (byte[] Bytes, string Text) last;

    readonly Dictionary<Type, Array> parts = [];

    /// <exception cref="StuckException">The scene can't be opened, or is no level with hints.</exception>
    public Sitting(Stage stage, string scene)
    {
        (Stage, Player, Finder) = (stage, new Headless(stage), new Finder(stage));
        try
        {
            if (stage.Scenes.Main?.Name != scene) Player.Open(scene);
        }
        catch (InvalidOperationException e)
        {
            throw new StuckException(e.Message);
        }
        Hub = stage.Find.First<BaseLevelManager>() is { BaseHintManager: not null } hub ? hub : throw new StuckException($"{scene} is no level with hints");
        Hub.OnLevelCompleted.Add(() => End ??= (Hub.ProgressManager.currentObjectCount, Hub.ProgressManager.totalObjectCount));
        // A replay may end the level before anybody could listen.
        if (LevelRun.Current is null) End = (Hub.ProgressManager.currentObjectCount, Hub.ProgressManager.totalObjectCount);
    }

    public Stage Stage { get; }
    public Headless Player { get; }
    public Finder Finder { get; }
    public BaseLevelManager Hub { get; }

    /// <summary>How many things were done when the level ended, and how many it has.</summary>
    public (int Done, float All)? End { get; private set; }

    public double Time => Stage.Time.RealNow;

    /// <summary>Something sounds besides the music and the air of the room.</summary>
    public bool IsHeard => Stage.Mixer.Playing.Any(sound => sound.Group is not (SoundGroup.Music or SoundGroup.Ambience));

    /// <summary>The level's record, to be compared with an earlier one.</summary>
    public static string Record
    {
        get
        {
            writing ??= new MemoryStream();
            writing.SetLength(0);
            JsonSerializer.Serialize(writing, SaveManager.LevelData, WithFields);
            var now = writing.GetBuffer().AsSpan(0, (int)writing.Length);
            // Asked for all the time: that garbage would be taken for the game's.
            if (!now.SequenceEqual(last.Bytes)) last = (now.ToArray(), Encoding.UTF8.GetString(now));
            return last.Text;
        }
    }

    /// <summary>Where everything stands but a film, how it looks, and how far each game has come.</summary>
    public string Poses
    {
        get
        {
            var slips = SlipTag.Slips(Stage).ToList();
            return string.Join('\n', Stage.Find.Objects(hiddenToo: true).Where(thing => thing.GetInParents<Film>() is null && !slips.Exists(slip => thing == slip || thing.IsBelow(slip)))
                .Select(thing => FormattableString.Invariant(
                    $"{thing.Path} {thing.Shown} {thing.At} {thing.Turn} {thing.Scale} {thing.Alpha} {thing.Get<BasePuzzle>()?.State} {thing.Get<ActivityHost>()?.End}")));
        }
    }

    /// <summary>What is seen, but for a remark and the hints' pointer, which go by themselves.</summary>
    public Impression Look() => new(Player, thing => Passes(thing) ? [] : Impression.Look(thing));

    /// <summary>The same without the rooms, the clock and the counters.</summary>
    public Impression LookAtFront() => new(Player, thing => Passes(thing) || Hub.BGs.Append(Hub.Object).Any(thing.IsBelow) ? [] : Impression.Look(thing));

    /// <summary>What is seen in a picture to search in, also when it is another run's.</summary>
    public Impression LookInto(SceneObject picture)
    {
        string inside = picture.Path + '/';
        return new(Player, thing => thing.Path.StartsWith(inside, StringComparison.Ordinal) ? Impression.Look(thing) : []);
    }

    /// <summary>The names of what is seen there.</summary>
    public string SeenIn(SceneObject picture) => string.Join('\n', Stage.Find.Objects().Where(thing => thing.IsBelow(picture)).Select(thing => thing.Path).Order());

    bool Passes(SceneObject thing) => thing.IsBelow(Hub.BaseHintManager!.HintGameObject) || Hub.AlphaTextManager is { } remark && thing.IsBelow(remark.AlphaTextObject)
        || thing.Name == "t-clock"; // it runs, but may stand for the moment of a look

    public string Where => $"background {Hub.CurrentBGIndex}"
        + (Hub.ZoomShotManager.OpenedZoomShot is { } shot ? $", close-up {shot.UniqueID} {shot.Name}" : "")
        + (Hub.InnerPanelManager.OpenedInnerPanel is { } panel ? $", inner panel {panel.UniqueID} {panel.Name}" : "");

    /// <summary>Differs when the player has got on, or looks at something else.</summary>
    public (string Where, string Record) Situation => (Where, Record);

    public bool ShowsPhone => Hub.TaskManager.LevelPhone.LevelPhoneCanvas.ShownInScene;

    /// <summary>The components of a kind that the scene began with, hidden ones too.</summary>
    public T[] All<T>() where T : class
    {
        if (!parts.TryGetValue(typeof(T), out var found)) parts[typeof(T)] = found = Stage.Find.All<T>(hiddenToo: true).ToArray();
        return (T[])found;
    }

    /// <summary>Where a tap would press a button now, if anywhere.</summary>
    public Vec? PlaceOf(Button? button) =>
        button.Alive() is { Usable: true, Object: var thing } && Finder.Reach(thing) is { } at && Finder.Listener<IClickable>(at) == thing ? at : null;

    public bool CanTap(Button? button) => PlaceOf(button) is not null;

    public bool TryTap(Button? button)
    {
        if (PlaceOf(button) is not { } at) return false;
        Player.Tap(at);
        return true;
    }

    ZezaDataManager Wallet => Hub.MainContainerLevelManager.GameManager.ZezaDataManager;

    // The player's own, if there is one: the level's wallet follows it a moment later.
    public int Gold => Wallet.BaseDataManager?.GetGoldCoinCount() ?? Wallet.GetGoldCoinCount();

    /// <summary>Sees to it that the player can pay for whatever comes next.</summary>
    public void FillPurse()
    {
        const int enough = 500;
        if (Wallet.GetGoldCoinCount() >= enough) return;
        if (Wallet.BaseDataManager is { } player) player.AddGoldCoinCount(enough, 0);
        else Wallet.AddGoldCoinCount(enough, 0);
    }
}
