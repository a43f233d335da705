/*
 * Checks that the numbers and names in bindings, and the HintID of components, lead to something
 * that exists. Ids hands each binding to Lacks, which chooses a lookup by the target's type, the
 * operation and the shape of the arguments, and returns words for what is missing, or null. Unless
 * words a failed lookup, Beyond an index outside a collection. A binding that matches no case
 * raises no fault.
 */
using System.Collections;
using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tools;

// The numbers and names that bindings hand on: a manager does nothing with one that it doesn't know.
internal sealed partial class WrittenLevel
{
    IEnumerable<SceneFault> Ids()
    {
        foreach (var call in scene.Bindings)
            if (Lacks(call) is { } what) yield return call.Fault($"there is no {what}");
        // The field is found by its name, so a component of any type with a public int HintID
        // takes part, and -1 stands for no clue. In a scene without a hint manager the lookup
        // gives null, so every other number is a fault.
        foreach (var part in scene.All<Component>())
            if (part.GetType().GetField("HintID")?.GetValue(part) is int clue and not -1 && First<BaseHintManager>()?.GetHintClueObject(clue) is null)
                yield return scene.Fault(part, $"HintID: there is no clue {clue}");
    }

    /// <summary>
    /// The first matching case wins, so longer argument shapes must stay above shorter ones: (3, 2)
    /// asks for piece 2 of item 3, (3) only for item 3, and an animation's (5, -1) falls through to
    /// the case that looks for animation 5 alone. Where several ids are checked, Max skips nulls
    /// and gives null if nothing is missing; otherwise one text is left, the last in string order,
    /// so a binding yields one fault at most: of "clue 12" and "clue 7" it tells "clue 7".
    /// </summary>
    static string? Lacks(WrittenBinding call) => (call.Target, call.Operation, call.Arguments) switch
    {
        (InventoryObjectManager things, _, [int item, int piece, ..]) => Unless(things.FindInventoryObjectCollectable(item, piece), $"piece {piece} of item {item}"),
        (InventoryObjectManager things, _, [int item, ..]) => Unless(things.FindInventoryObject(item), $"item {item}"),
        (BaseHintManager hints, _, _) => call.Arguments.OfType<int>().Select(id => Unless(hints.GetHintClueObject(id), $"clue {id}")).Max(),
        (ZoomShotManager views, _, [int id, ..]) => Unless(views.FindZoomShot(id), $"close-up {id}"),
        (InnerPanelManager views, _, [int id, ..]) => Unless(views.FindInnerPanel(id), $"inner panel {id}"),
        (AnimationManager steps, _, [int id, int step and not -1, ..]) => Unless(steps.FindAnimationTypes(id, step), $"step {step} of animation {id}"),
        (AnimationManager steps, _, [int id, ..]) => Unless(steps.FindAnimations(id), $"animation {id}"),
        (TaskManager tasks, _, _) => call.Arguments.OfType<int>().Where(task => task != -1).Select(task => Beyond(tasks.TaskTexts, task, "task")).Max(),
        (BaseLevelManager level, "ChangeToBG" or "ActivateBG", [int index, ..]) => Beyond(level.BGs, index, "background"),
        (LevelScript script, "Do", [string step]) => Unless(script.NamedOperations.GetValueOrDefault(step), $"step '{step}' in the script"),
        (LevelScript script, "MultipleProcess", [string name]) => Unless(script.multipleDragCheck.Find(parts => parts.name == name), $"multipleDragCheck '{name}'"),
        (HiddenGameManager game, "OnHiddenObjectCollected" or "LoadOnObjectCollected", [int index]) => Beyond(game.HiddenGameObjects, index, "thing to find"),
        (BaseNumberSolving numberLock, "ClueViewed", [int index]) => Beyond(numberLock.NumberOfClues, index, "clue of the lock"),
        (SolvingHintPanelManager pages, "ShowSolvingHints", [int index]) => Beyond(pages.SolvingHints, index, "page that helps"),
        (BaseCutsceneManager talk, var play, [int id, ..]) when play.StartsWith("PlayDialog") => Beyond(talk.OrderID, id, "dialogue"),
        (Component talker, "PlayDialogue" or "PlayChatBox", [int number]) when ConversationsOf(talker) is { } all => Beyond(all, number, "conversation"),
        (Animator animator, "Trigger", [string trigger]) => Unless(animator.Clips.Find(clip => clip.TriggerName == trigger), $"clip for the trigger '{trigger}'"),
        (Animator animator, "Play", [string clip, ..]) => Unless(animator.Clip(clip), $"clip '{clip}'"),
        (SoundSource source, "Play" or "PlayOneShot", [int index]) => Beyond(source.Clips, index, "sound"),
        (AudioManager { IsVoiceOver: false } sounds, "StartPlayingAudio", [int index]) => Beyond(sounds.AudioClips, index, "sound"),
        _ => null,
    };

    static string? Unless(object? found, string what) => found is null ? what : null;
    /// <summary>
    /// With three sounds 0 to 2 pass, while 3 and -1 are told as missing. Where -1 means none, the
    /// caller has to filter it out first, as the case for tasks does.
    /// </summary>
    static string? Beyond(ICollection all, int index, string what) => index < 0 || index >= all.Count ? $"{what} {index}" : null;

    // Of a dialogue, or of the one that a level's small class hands the number on to.
    static ICollection? ConversationsOf(Component talker) =>
        talker.GetType().GetFields().Select(field => field.GetValue(talker)).Prepend(talker)
            .Select(one => one?.GetType().GetField(nameof(ChatBoxDialogue.dialogueList))?.GetValue(one)).OfType<ICollection>().ToList() is [var only] ? only : null;
}
