/*
 * Builds the effects that a script's rows are made of: each method returns an action to be run
 * later and changes nothing in the scene itself. Effects that name something by number also pass
 * through With, which notes a description and a lookup in a shared list. Check makes the table
 * first, which fills that list, and then runs the lookups to report what the level lacks.
 */
using Zeza.Engine;

namespace Zeza_Common;

// What the steps of a script do, named as the managers name it. The check sees to it that the level has what they name.
public abstract partial class LevelScript
{
    readonly List<(string What, Func<object?> Find)> named = [];

    protected Action PlayAnimation(int animation, int step) => OnStep(animation, step, steps => steps.PlayAnimation(animation, step, true));
    protected Action SetCanPlay(int animation, int step) => OnStep(animation, step, steps => steps.SetCanPlay(animation, step, true));
    protected Action SetCanClick(int animation, int step) => OnStep(animation, step, steps => steps.SetCanClick(animation, step, true));
    protected Action SetCanDragDrop(int animation, int step) => OnStep(animation, step, steps => steps.SetCanDragDrop(animation, step, true));

    /// <summary>
    /// The lookup searches the scene, while the action reads the manager only when it runs.
    /// PlayAnimation(2, 5) with no such step is reported as "the level has no step 5 of animation
    /// 2".
    /// </summary>
    Action OnStep(int animation, int step, Action<AnimationManager> act) =>
        With($"step {step} of animation {animation}", () => this.InScene<AnimationManager>()?.FindAnimationTypes(animation, step), () => act(BaseLevelManager.AnimationManager));

    protected Action CloseCurrentZoomShot() => () => BaseLevelManager.ZoomShotManager.CloseCurrentZoomShot();

    protected Action RemoveClickToZoomShot(int id) =>
        With($"close-up {id}", () => this.InScene<ZoomShotManager>()?.FindZoomShot(id), () => BaseLevelManager.ZoomShotManager.RemoveClickToZoomShot(id));

    /// <summary>Ticks a task off and shows the next one; -1 means that there is none.</summary>
    protected Action ShowTaskCompleted(int task, int next) =>
        With($"task {task}", () => this.InScene<TaskManager>()?.TaskTexts.ElementAtOrDefault(task), () => BaseLevelManager.TaskManager.ShowTaskCompleted(task, next));

    protected Action CompleteGivenHints(int clue) =>
        With($"clue {clue}", () => this.InScene<BaseHintManager>()?.GetHintClueObject(clue), () => BaseLevelManager.BaseHintManager.Alive()?.CompleteGivenHints(clue));

    /// <summary>
    /// The argument is used only inside the returned action, so a row can be made while its field
    /// is still empty.
    /// </summary>
    protected static Action Show(SceneObject thing) => () => thing.Show();
    protected static Action Hide(SceneObject thing) => () => thing.Hide();
    protected static Action SetCanShowText(OnClickShowMultipleTexts spot, bool value) => () => spot.CanShowText = value;
    protected static Action StartPlayingAudio(AudioManager sounds, int clip) => () => sounds.StartPlayingAudio(clip);
    protected static Action ShowSolvingSideHint(SolvingManager solving) => () => solving.ShowSolvingSideHint();
    protected static Action PlayDialogue<T>(Dialogue<T> dialogue, int number) where T : Conversation => () => dialogue.PlayDialogue(number);

    /// <summary>
    /// The condition is asked anew at each run, but the effects are made with the row, so Check
    /// covers what they name even if it never holds.
    /// </summary>
    protected static Action When(Func<bool> holds, params Action[] effects) => () =>
    {
        if (holds()) Do(effects);
    };

    Action With(string what, Func<object?> find, Action act)
    {
        named.Add((what, find));
        return act;
    }

    public override IEnumerable<string> Check()
    {
        // Reading the table runs the methods above; without it the list could still be empty and
        // nothing would be reported.
        _ = Table;
        return named.Where(thing => thing.Find() is null).Select(thing => $"the level has no {thing.What}").Distinct();
    }
}
