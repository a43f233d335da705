/*
 * Gathers the faults of one level from its scene, its level manager and the code lines read for
 * it. Of makes the object, or gives null for a scene without a BaseLevelManager; Faults then runs
 * the checks and merges what they yield into one sorted list. The checks read the same scene, hub
 * and code, partly through First and Bound, and don't depend on each other's order. A check takes
 * part only if Faults names it.
 */
using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tools;

/// <summary>A level as its files and classes tell it, and what keeps it from being whole.</summary>
/// <remarks>A game opens a level with such faults, so that one can be looked at while it is made.</remarks>
internal sealed partial class WrittenLevel(WrittenScene scene, BaseLevelManager hub, List<LevelCode> code)
{
    public string Folder => hub.Stage.Content.FolderOf(scene.Scene.Name)!;

    /// <summary>None for a scene that is no level.</summary>
    public static WrittenLevel? Of(WrittenScene scene, Workshop workshop)
    {
        if (scene.All<BaseLevelManager>().FirstOrDefault() is not { } hub) return null;
        string named = scene.All<LevelScript>().FirstOrDefault(script => script is not SceneScript)?.GetType().Name ?? scene.Scene.Name;
        // The number is what follows the last underscore, if that is all digits, in the scene's
        // name or else in the script's class name: Level_12 gives 12, while Level_Attic with a
        // script Attic_7 gives 7. If neither ends so, it is empty.
        string number = new[] { scene.Scene.Name, named }.Select(name => name.Split('_')[^1]).FirstOrDefault(end => end.All(char.IsAsciiDigit), "");
        return new WrittenLevel(scene, hub, LevelCode.ReadAll(workshop.Root, number));
    }

    /// <summary>
    /// Files are compared ordinally, so the order doesn't depend on the machine's culture. The sort
    /// is stable: faults on one line stay in the order of the checks.
    /// </summary>
    public List<SceneFault> Faults() =>
    [
        .. new[] { Name(), Ids(), Keys(), UncalledSteps(), End(), Total(), Pieces(), Rooms(), Views(), Clues(), AnimationSteps(), Solvings(), TextsInCode() }
            .SelectMany(faults => faults).Distinct().OrderBy(fault => fault.File, StringComparer.Ordinal).ThenBy(fault => fault.Line),
    ];

    T? First<T>() => scene.All<T>().FirstOrDefault();

    /// <summary>
    /// The target may be of a type derived from T, but the operation must match one of the names
    /// exactly.
    /// </summary>
    IEnumerable<WrittenBinding> Bound<T>(params string[] operations) => scene.Bindings.Where(call => call.Target is T && operations.Contains(call.Operation));

    IEnumerable<SceneFault> Name()
    {
        if (hub.CurrentLevelName != "" && hub.CurrentLevelName != scene.Scene.Name)
            yield return scene.Fault(hub, $"CurrentLevelName is {hub.CurrentLevelName}, so {scene.Scene.Name} would be saved as that level: leave it out");
    }

    IEnumerable<SceneFault> Total()
    {
        if (First<ProgressManager>() is not { } bar) yield break;
        int bound = Bound<ProgressManager>(nameof(ProgressManager.SetProgressPercent)).Count(), all = bar.Counted + bound;
        // A total of 0 means that it was left out, and then the tables' count is used. With 8 in
        // the tables and 2 in bindings the total must be 10, so leaving it out gives 8 and a
        // fault; without bindings 8 equals 8 and it may stay out.
        if ((bar.totalObjectCount == 0 ? bar.Counted : bar.totalObjectCount) == all) yield break;
        yield return scene.Fault(bar, $"totalObjectCount must be {all}: {bar.Counted} in the tables and {bound} in bindings"
            + (bound == 0 ? "; it may be left out" : "") + ". Besides tells of what only code counts, or is never done");
    }

    IEnumerable<SceneFault> Pieces()
    {
        string[] giving = ["CollectInventoryObject", "MoveInventoryObjectToSlot", "AddInventoryObjectToSlot"];
        // A call without exactly two numbers becomes (-1, -1), which only fills a place in the
        // set.
        var given = Bound<InventoryObjectManager>(giving).Select(call => call.Arguments is [int item, int piece] ? (item, piece) : (-1, -1))
            .Concat(Scripts.SelectMany(script => script.Mentions.Gives)).ToHashSet();
        // A piece is a fault only if every way to get it fails. One line of code that sets
        // CanClick excuses all pieces with a button. A giving call in code excuses a whole item,
        // whatever the piece: for item 3 that is a call starting with "3," or with something other
        // than a digit, such as a variable, whose value can't be told from the text; "12," doesn't
        // count.
        return
            from kind in scene.All<InventoryObjects>()
            from piece in kind.Collectables
            where !piece.IsCollected && !given.Contains((kind.UniqueID, piece.UniqueID))
            where piece.TriggerButton is null || !piece.CanClick && !code.Exists(line => line.Has(@"\.CanClick ="))
            where !code.Exists(line => line.Has($@"\.({string.Join('|', giving)})\(({kind.UniqueID},|\D)"))
            select scene.Fault(piece, $"nobody gives piece {piece.UniqueID} of item {kind.UniqueID} {kind.Name}: "
                + "it needs a TriggerButton and CanClick, or a step that gives it");
    }

    /// <summary>Rooms that would be silent between two pieces of music.</summary>
    IEnumerable<SceneFault> Rooms()
    {
        var heard = scene.All<SoundSource>().Where(source => source is { Group: SoundGroup.Ambience, PlayOnShow: true, Object.Shown: true }).Select(source => source.Object).ToList();
        // A sound that lies in no room is heard in all of them, so a single one outside the rooms
        // is enough for the whole level.
        return
            from room in hub.BGs
            where !heard.Exists(sound => sound.IsBelow(room) || !hub.BGs.Exists(sound.IsBelow))
            select scene.Fault(hub, $"#{room.Id} is silent when no music plays: it needs a SoundSource with Group=\"Ambience\"");
    }

    IEnumerable<SceneFault> Clues()
    {
        foreach (var clue in scene.All<HintClueObjects>())
        {
            if (clue is { Button: null, HintType: HintType.BG or HintType.ZoomShot or HintType.DirectCollect or HintType.Inventory })
                yield return scene.Fault(clue, $"clue {clue.UniqueID} has no Button to point at");
            // An inventory clue needs the item's number even if it has a Button; for an inner
            // panel either of the two will do.
            if (clue is { InventoryObjectUniqueID: -1, HintType: HintType.Inventory }
                or { InventoryObjectUniqueID: -1, Button: null, HintType: HintType.InnerPanel })
                yield return scene.Fault(clue, $"clue {clue.UniqueID} has no InventoryObjectUniqueID, whose slot it points at");
            if (clue is { IsLast: true, OrderIDs: [] }) yield return scene.Fault(clue, $"clue {clue.UniqueID} IsLast, but has no OrderIDs to complete");
        }
        // Code that overrides this method shows solving hints in its own way, so the rules aren't
        // asked for then.
        if (First<BaseHintManager>() is not { } hints || code.Exists(line => line.Has("override void OnShowHintTypeSolving"))) yield break;
        // Only LevelHints has mentions to look in. With another kind of manager the comparison
        // yields null, which is not true, so each Solving clue is a fault.
        foreach (var clue in hints.HintClueObjects.Where(clue => clue.HintType == HintType.Solving))
            if ((hints as LevelHints)?.Mentions.Solvings.Contains(clue.SolvingHintID) != true)
                yield return scene.Fault(clue, $"clue {clue.UniqueID}: SolvingHints has no rule for the SolvingHintID {clue.SolvingHintID}");
    }

    IEnumerable<SceneFault> AnimationSteps()
    {
        // Only the first manager's animations are checked; without a manager there is nothing to
        // tell.
        foreach (var animation in First<AnimationManager>()?.Animations ?? [])
            foreach (var step in animation.AnimationTypes)
            {
                string name = $"animation {animation.UniqueID}, step {step.UniqueID}";
                if (step is { AnimationTriggerType: AnimationTriggerType.Clicking, TriggerButton: null })
                    yield return scene.Fault(step, $"{name} waits for a click, but has no TriggerButton");
                // The script belongs to the animation as a whole, so the fault is placed there and
                // not at the step.
                if (step.AnimationTriggerType == AnimationTriggerType.DragDrop && animation.AnimationsControllerScript is null)
                    yield return scene.Fault(animation, $"{name} waits for a drop, but there is no AnimationsControllerScript to drop on");
            }
    }

    IEnumerable<SceneFault> Solvings()
    {
        const string hide = nameof(SolvingManager.HideSolvingCanvas);
        (Overlay View, SceneEvent Opened, SceneEvent Closed)[] views =
        [
            .. scene.All<ZoomShots>().Select(shot => (shot, shot.OnZoomShotOpened, shot.OnZoomShotClosed)),
            .. scene.All<InnerPanels>().Select(panel => (panel, panel.OnInnerPanelOpened, panel.OnInnerPanelClosed)),
        ];
        foreach (var host in scene.All<SolvingManager>())
        {
            var hiding = Bound<SolvingManager>(hide).Where(call => call.Target == host).Select(call => call.Event).ToList();
            // Keys can be shown in two ways, by showing the host's object or by calling the host
            // itself, and both must be known here, or a view that shows them would be missed.
            var showing = scene.Bindings.Where(call => call.Operation == "Show" && call.Target == host.Object
                || call.Operation == nameof(SolvingManager.ShowSolvingCanvas) && call.Target == host).Select(call => call.Event).ToList();
            // A view owns the keys if its opening event shows them, and then its own closing event
            // must hide them; hiding them in another view's event or in code doesn't satisfy this.
            var own = views.Where(view => showing.Contains(view.Opened)).ToList();
            foreach (var (view, _, _) in own.Where(view => !hiding.Contains(view.Closed)))
                yield return scene.Fault(view, $"view {view.UniqueID} shows the keys of #{host.Object.Id}, but doesn't call {hide} when it is closed");
            // Without such a view nobody can say where the hiding belongs, so one binding or one
            // line of code that names it is enough.
            if (own.Count == 0 && hiding.Count == 0 && !code.Exists(line => line.Has(hide)))
                yield return scene.Fault(host, $"no view calls {hide} of #{host.Object.Id} when it is closed");
        }
    }

    IEnumerable<SceneFault> TextsInCode()
    {
        // Only the level's English texts are read, so a key that is missing in another language
        // alone isn't noticed here.
        var own = TextFile.Read(Path.Combine(Folder, "texts"), Orun_Plix.Languages.ENGLISH);
        // A key passes if either the level's own texts or the shared dictionary has it.
        return
            from line in code.Where(line => line.Text.Contains('"'))
            from named in TextCheck.KeysIn(line.Text, own)
            where line.Quotes(named.Key) && !own.ContainsKey(named.Key) && !LocalizationManager.DictionaryList.ContainsKey(named.Key)
            select line.Fault($"there is no text {named.Key}");
    }
}
