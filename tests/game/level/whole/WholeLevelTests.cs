/*
 * Takes the clock level through its whole course, mostly along ClockLevel.Way, the list of deeds
 * that solves it. For each deed, Go brings the player to where it is done, Do carries out its How,
 * and Rest lets all that follows come to an end. On that path the tests check the ending, the
 * hints and what is kept when the game is killed; another test breaks a copy of the scene data and
 * reads what the content check says.
 */
using Zeza.Engine;

namespace Zeza.Tests;

/// <summary>A level made of scene data alone, from its first letter to its end.</summary>
public sealed class WholeLevelTests
{
    const float Rest = 9; // the phone takes its time

    // What is written in the scene, what it is changed to, and what the check says then.
    static readonly (string Right, string Wrong, string Says)[] Mistakes =
    [
        ("InnerPanelHintID=\"3\"", "InnerPanelHintID=\"33\"", "there is no clue 33"),
        ("HintUniqueID=\"7\"", "HintUniqueID=\"77\"", "there is no clue 77"),
        ("PuzzleUniqueID=\"1\"", "PuzzleUniqueID=\"11\" HintUniqueID=\"99\"", "there is no clue 99"),
        ("OrderIDs=\"0 1 2\"", "OrderIDs=\"0 1 22\"", "clue 2 names a clue 22"),
        ("OrderIDs=\"4 5\"", "OrderIDs=\"4\"", "clue 5 isn't done with its group"),
        ("HintBGStartIndex=\"0 11 14\"", "HintBGStartIndex=\"0 11\"", "it needs one for each of the 2 backgrounds"),
        ("ZoomShotIndex=\"1\"", "ZoomShotIndex=\"9\"", "there is no close-up 9"),
        ("InventoryUniqueID=\"2\"", "InventoryUniqueID=\"8\"", "there is no item 8"),
        ("ObjectLifeTime=\"99\"", "ObjectLifeTime=\"0\"", "ObjectLifeTime must be at least 1"),
        (" IsChangeVisual=\"true\"", "", "an InteractionState, which needs IsChangeVisual"),
        ("TriggerName=\"strikes\"", "TriggerName=\"struck\"", "no clip for 'struck'"),
        ("MiniGameManagers=\"#frog-game\"", "", "doesn't list it"),
        ("OrderOfValueToPlay=\"1 0\"", "OrderOfValueToPlay=\"1 2\"", "a speaker 2"),
    ];

    [Fact]
    public void The_check_finds_no_fault_in_it_but_each_mistake()
    {
        using var level = new ClockLevel(greeted: false);
        Assert.Empty(level.Stage.Content.Check(["Clock"]));

        string copy = Directory.CreateTempSubdirectory("zeza-mistakes-").FullName;
        foreach (string file in Directory.GetFiles(level.Stage.Content.FolderOf("Clock")!))
        {
            // Every mistake goes into the same copy, one replacement after another, so no entry
            // may spoil the text another looks for. If the scene changes and a Right is no longer
            // found, its message is missing below and the test fails. The files get a new name so
            // that the copy is a level beside the true one.
            string text = Mistakes.Aggregate(File.ReadAllText(file), (text, mistake) => text.Replace(mistake.Right, mistake.Wrong));
            File.WriteAllText(Path.Combine(copy, Path.GetFileName(file).Replace("Clock", "Mistakes")), text);
        }
        level.Stage.Content.AddFolder(copy);
        string said = string.Join('\n', level.Stage.Content.Check(["Mistakes"]));
        Assert.All(Mistakes, mistake => Assert.Contains(mistake.Says, said));
        Directory.Delete(copy, recursive: true);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)] // the game is killed after each deed, in the middle of what follows from it
    public void It_can_be_played_to_its_end_and_begun_again(bool killed)
    {
        using var level = new ClockLevel();
        foreach (var deed in ClockLevel.Way)
        {
            level.Go(deed);
            level.Do(deed.How);
            // Before the rest and not after it, so that what the deed set going has to be made
            // good from the record.
            if (killed) level.KillAndOpen();
            level.Play(Rest);
        }
        Assert.Equal(100, level.Hub.ProgressManager.ProgressBarValue);
        // Closing the last letter leads to the menu, and a new game must start with the first
        // letter and without the old note.
        level.Do("""tap #hud/letter/close; wait 0.5; scene "Zeza Main Menu"; tap #play; wait 0.5; scene Clock; see #hud/letter/close; hidden #inventory/Note""");
    }

    [Fact]
    public void Hints_point_at_what_is_to_be_done_next()
    {
        using var level = new ClockLevel();
        // Enough hints for the whole way, and no question before each, so that one tap on the key
        // brings the pointer.
        level.Wallet.BaseDataManager!.AddHintCount(1000, 0);
        level.Wallet.SetNeedHintConfirmation(false);
        foreach (var deed in ClockLevel.Way)
        {
            // While the thing is out of sight the hint shows the way to its place; once there, the
            // thing itself. For a drag that is what is dragged: "drag #desk-top/drawer 0,-250"
            // gives "#desk-top/drawer".
            if (!level.Sees(deed)) Assert.Equal(deed.Where, Hint());
            level.Go(deed);
            Assert.Equal(deed.How.StartsWith("drag") ? deed.How.Split(' ')[1] : deed.What, Hint());
            level.Play(2.1f); // a hand shows twice where a thing belongs
            level.Do(deed.How);
            if (deed.What is "#chest/spool" or "#chest/globe-shut") level.KillAndOpen(); // hints remember what was found
            level.Play(Rest);
        }

        string Hint()
        {
            if (level.Thing("#crate-game/found").ShownInScene) return "#crate-game/take"; // needs none
            bool hunting = level.Thing("#chest").ShownInScene;
            level.Do($"tap {(hunting ? "#crate-game" : "#hud")}/hint; wait 0.1");
            var pointer = level.Thing(hunting ? "#crate-game/pointer" : "#hints/pointer");
            if (!pointer.Shown) return "nothing";
            // Turns the pointer's place back into a name: the first thing named in Way that is in
            // sight and less than 1 from it. First throws if there is none, which fails the test.
            return ClockLevel.Way.SelectMany(deed => new[] { deed.What, deed.Where, deed.How.StartsWith("drag") ? deed.How.Split(' ')[1] : "" }).Where(name => name != "")
                .First(name => level.Thing(name) is { ShownInScene: true } thing && Vec.Distance(thing.CanvasAt, pointer.CanvasAt) < 1);
        }
    }

    [Fact]
    public void After_a_kill_at_any_moment_it_goes_on_where_it_was()
    {
        using var level = new ClockLevel(greeted: false);
        string folder = Path.Combine(level.DataFolder, level.Hub.GetFolderName()), record = Path.Combine(folder, $"{level.Hub.GetFolderName()}_Clock_Data.json");
        byte[] Kept(string file) => level.Stage.Files.Read(file, bytes => bytes.ToArray())!;
        var saved = new List<(int Deed, Dictionary<string, byte[]> Files)>();
        List<string> stood = [Standing(level)];
        var last = Kept(record);
        level.Stage.Saving += () =>
        {
            if (Kept(record) is var now && now.SequenceEqual(last)) return;
            last = now;
            // stood.Count is the index that the next standing will get, so it marks the save as
            // lying between stood[Count - 1] and stood[Count].
            saved.Add((stood.Count, KeptFile.In(folder).ToDictionary(file => Path.GetRelativePath(level.DataFolder, file), Kept)));
        };

        Play("tap #hud/letter/close; wait 1; tap #speech/skip");
        foreach (var deed in ClockLevel.Way)
        {
            level.Go(deed);
            // Going there can change what is seen, so it counts as a standing of its own.
            stood.Add(Standing(level));
            Play(deed.How);
        }

        foreach (var (deed, files) in saved)
        {
            using var again = new ClockLevel(greeted: false, files);
            again.Play(Rest);
            // A save made in the middle of a deed may lead back to before it or on to after it,
            // but nowhere else. With deed 3 these are stood[2] and stood[3].
            Assert.Contains(Standing(again), stood[(deed - 1)..(deed + 1)]);
        }

        void Play(string how)
        {
            level.Do(how);
            level.Play(Rest);
            stood.Add(Standing(level));
        }
    }

    // What the player sees of the places and has on the bar, and how much is done.
    static string Standing(ClockLevel level)
    {
        // Put into one string, so that two moments can be compared as a whole.
        var scene = level.Hub.Object.Scene;
        var seen = new[] { "room", "yard", "inventory" }.SelectMany(id => scene.ById(id)!.Tree(hiddenToo: false)).Select(thing => thing.Name);
        return $"{string.Join(' ', seen)}, {level.Hub.ProgressManager.ProgressBarValue} %, {string.Join(' ', level.Hub.TaskManager.IsTaskShown)}, {(scene.ById("hud")!.Find("letter")!.Shown ? "a letter" : "")}";
    }
}
