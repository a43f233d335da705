/*
 * Runs LevelManager_396 and HintManager_396 on a bare ActivityRun, building by reflection what a
 * scene would hand them. Open wires the level script to the hub, sets what is visible at the start
 * and shows it, upon which it restores itself from the saved keys; Seen then names what is
 * visible. After KillAndRestart a test has to call Open again before it uses script, since the old
 * one belongs to the run that ended.
 */
using System.Reflection;
using System.Runtime.CompilerServices;
using Zeza.Engine;
using Zeza_Common;
using Zeza_Common.Zeza_Level_396;

namespace Zeza.Tests;

/// <summary>The scripts of the first level, without its scene.</summary>
public sealed class Level396Tests : IDisposable
{
    readonly ActivityRun run = new();
    /// <summary>
    /// Null until Open has run; Things and Seen read their objects from it.
    /// </summary>
    LevelManager_396 script = null!;

    public void Dispose() => run.Dispose();

    /// <summary>
    /// The script is made hidden and shown last, so that it wakes with its manager set and its
    /// objects in their starting state.
    /// </summary>
    void Open()
    {
        run.Hub.AnimationManager = run.Put<AnimationManager>(_ => { }, shown: false);
        run.Hub.TaskManager = run.Put<TaskManager>(_ => { }, shown: false);
        run.Hub.ZoomShotManager.BaseLevelManager = run.Hub;
        script = Filled<LevelManager_396>(shown: false);
        script.BaseLevelManager = run.Hub;
        // Only these two start out visible, so any other name in Seen was shown by the script
        // itself.
        foreach (var thing in Things()) thing.Thing.Shown = thing.Name is "ClosedDoor" or "MaskAnimParent";
        script.Object.Show();
        run.Stage.Frame();
    }

    /// <summary>Makes a component and everything that a scene must give it.</summary>
    T Filled<T>(bool shown = true) where T : Component
    {
        var component = (T)Activator.CreateInstance(typeof(T))!;
        // The required keyword marks the field with this attribute, but Activator.CreateInstance
        // doesn't enforce it, so the fields are filled here. A SceneObject field gets a thing of
        // the same name; any other type is created as a component on a hidden thing.
        foreach (var field in typeof(T).GetFields().Where(field => field.IsDefined(typeof(RequiredMemberAttribute))))
            field.SetValue(component, field.FieldType == typeof(SceneObject)
                ? run.Thing(field.Name)
                : run.Thing(field.Name, shown: false).Add((Component)Activator.CreateInstance(field.FieldType)!));
        run.Thing(typeof(T).Name, shown).Add(component);
        return component;
    }

    IEnumerable<(string Name, SceneObject Thing)> Things() =>
        typeof(LevelManager_396).GetFields().Where(field => field.FieldType == typeof(SceneObject)).Select(field => (field.Name, (SceneObject)field.GetValue(script)!));

    /// <summary>
    /// Sorted by field name, so the expected strings in the test data must be in that order too.
    /// </summary>
    string Seen() => string.Join(' ', Things().Where(thing => thing.Thing.Shown).Select(thing => thing.Name).Order());

    [Theory]
    [InlineData("", "ClosedDoor MaskAnimParent StartingCutscene")]
    [InlineData("isFirstTextShown", "ClosedDoor MaskAnimParent")]
    [InlineData("isFirstTextShown OnPipeDrag", "ClosedDoor MaskAnimParent")]
    [InlineData("isFirstTextShown OnPipeDrag OnRegulatorDrag", "ClosedDoor MaskAnimParent PipeAnimButton")]
    [InlineData("isFirstTextShown BG2_LevelPulled", "ClosedDoor DoorAlphaTextObj MaskAnimParent")]
    [InlineData("isFirstTextShown OnMaskDragged BG2_LevelPulled", "ClosedDoor MaskAnimParent")]
    [InlineData("isFirstTextShown BG2_DiffSolvingCompleted BG2_DiffSolnClueViewed", "DiffSolvingManagerObj GoToBg3Button OpenedDoor")]
    [InlineData("OnSecondTaskComplete isFirstTextShown OnDripFullyDragged", "ClosedDoor EndingCutscene MachineZsButton MaskAnimParent")]
    public void The_scene_comes_back_as_the_keys_say_whatever_their_order(string keys, string seen)
    {
        // The same keys are saved forwards and backwards and must give the same scene, because a
        // player may have done things in either order.
        foreach (bool backwards in new[] { false, true })
        {
            string[] saved = keys.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            SaveManager.LevelData.customSave.Clear();
            foreach (string key in backwards ? saved.Reverse() : saved) run.Hub.AddCustomStringToSaveData(key);
            Open();
            Assert.Equal(seen, Seen());
            // Coming back must neither add keys nor lose any.
            Assert.Equal(saved.Length, ActivityRun.Keys.Count);
            run.KillAndRestart();
        }
    }

    /// <summary>
    /// OnPipeDrag happens before the restart and OnRegulatorDrag after it, so the button can only
    /// appear if the first was read back from the save.
    /// </summary>
    [Fact]
    public void The_valve_waits_for_regulator_and_pipe_also_over_a_restart()
    {
        Open();
        script.Do("OnPipeDrag");
        script.Do("BG1_PipeProcess");
        Assert.False(script.PipeAnimButton.Shown);
        run.KillAndRestart();
        Open();
        script.Do("OnRegulatorDrag");
        script.Do("BG1_PipeProcess");
        Assert.True(script.PipeAnimButton.Shown);
    }

    // Clues that are done, items on the bar, and which clue is shown then.
    [Theory]
    [InlineData(0, null, "", 0)]
    [InlineData(0, null, "0-2", 3)]
    [InlineData(0, null, "0-17", 18)]
    [InlineData(1, null, "0-17 28-30 22-27", 31)]
    [InlineData(2, null, "0-17 28-30 22-27 48-51", 52)]
    [InlineData(2, 69, "41 42 48-51 54 63", 66)]
    [InlineData(2, 69, "41 42 48-51 54 63 68", 71)]
    [InlineData(2, 69, "41 42 48-51 54 63 68 71 72", 73)]
    [InlineData(2, 62, "42 48-51 58 61 63 67 68 54 55 41 75 21", 70)]
    public void Hints_know_what_comes_first(int background, int? openClue, string done, int shown)
    {
        var hints = Filled<HintManager_396>(shown: false);
        (hints.BaseLevelManager, run.Hub.CurrentBGIndex) = (run.Hub, background);
        // Each clue's index equals its UniqueID, 0 to 76, which lets the loop below address clues
        // by number.
        hints.HintClueObjects = [.. Enumerable.Range(0, 77).Select(id => new HintClueObjects { UniqueID = id, IsShown = true, HintType = HintType.Nothing })];
        // "0-2" completes clues 0, 1 and 2, after which 3 is expected; a lone "54" splits into one
        // part, which serves as both first and last.
        foreach (string range in done.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            for (int id = int.Parse(range.Split('-')[0]); id <= int.Parse(range.Split('-')[^1]); id++) hints.HintClueObjects[id].IsCompleted = true;
        (hints.HintIndex, hints.HintBGStartIndex) = (-1, [0, 77]);
        // An open clue also means an open close-up, so both are set together.
        run.Hub.SetIsInZoomShot(openClue is not null);
        Assert.DoesNotContain(hints.Check(), fault => fault.Contains("rule"));
        hints.SelectedHint = openClue is { } open ? hints.HintClueObjects[open] : null;
        hints.OnClickHintButton();
        Assert.Equal(shown, hints.HintIndex);
    }
}
