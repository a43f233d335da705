/*
 * Makes the actions by which a script's steps show, hide, sound and animate things. Calling a word
 * only builds an action and notes what it needs from the scene; the effect comes when the action
 * runs. Words about the steps of an animation share OnSteps, which looks each step up by its
 * numbers, and those that permit the player something pass through Allow, which also records that
 * in words.
 */
using System.Runtime.CompilerServices;
using Zeza.Engine;

namespace Zeza_Common;

// Words for what is seen and heard: objects, and the steps of animations.
public abstract partial class LevelScript
{
    /// <summary>
    /// The sequence is walked when the action runs, so a lazy query picks its objects at that
    /// moment.
    /// </summary>
    protected Action Show(params IEnumerable<SceneObject> things) => Word(() => things.ToList().ForEach(thing => thing.Show()));
    protected Action Hide(params IEnumerable<SceneObject> things) => Word(() => things.ToList().ForEach(thing => thing.Hide()));
    protected Action Apply(InteractionState state) => Word(() => state.SetInteractionState());

    /// <summary>Shows the next of some objects in place of the one that is shown, and after the last the first.</summary>
    protected Action ShowNext(List<SceneObject> things) => Word(() =>
    {
        // With none shown, FindIndex gives -1 and the first comes next; of 3 with the last shown,
        // (2 + 1) % 3 is 0 again. The list must not be empty, as its count is the divisor.
        int next = (things.FindIndex(thing => thing.Shown) + 1) % things.Count;
        things.ShowOnly(next);
    });

    protected Action SetCanShowText(OnClickShowMultipleTexts spot, bool value) => Word(() => spot.CanShowText = value);
    protected Action SetCanShowText(OnClickShowText spot, bool value) => Word(() => spot.CanShowText = value);

    protected Action Trigger(Animator animator, string trigger) =>
        With($"clip for the trigger '{trigger}'", () => animator.Clips.Find(clip => clip.TriggerName == trigger), Word(() => animator.Trigger(trigger)));

    protected Action StartPlayingAudio(AudioManager sounds, int clip) =>
        With($"sound {clip} where the script plays one", () => sounds.AudioClips.ElementAtOrDefault(clip), Word(() => sounds.StartPlayingAudio(clip)));

    /// <summary>
    /// The found step isn't used here, but going through OnSteps has it looked for by the check and
    /// compared with what is done.
    /// </summary>
    protected Action PlayAnimation(int animation, int step) =>
        OnSteps(animation, [step], _ => BaseLevelManager.AnimationManager.PlayAnimation(animation, step, true));

    protected Action SetCanPlay(int animation, int step) => Allow(animation, [step], "play", found => found.CanPlay = true);
    protected Action SetCanClick(int animation, params int[] steps) => Allow(animation, steps, "be clicked", found => found.CanClick = true);
    protected Action SetCanDragDrop(int animation, params int[] steps) => Allow(animation, steps, "take its item", found => found.CanDragDrop = true);
    protected Action SetCanShowText(int animation, params int[] steps) => OnSteps(animation, steps, found => found.CanShowText = true);

    protected Action SetFollowOrder(int animation, bool value) => Allowing($"changes the order of animation {animation}",
        With($"animation {animation}", () => Find<AnimationManager>()?.FindAnimations(animation),
            Word(() => BaseLevelManager.AnimationManager.SetFollowOrder(animation, value))));

    /// <summary>
    /// The compiler fills in word with the caller's name, such as SetCanClick. It is handed on by
    /// hand, or OnSteps would receive "Allow" instead.
    /// </summary>
    Action Allow(int animation, int[] steps, string what, Action<AnimationType> set, [CallerMemberName] string word = "")
    {
        var act = OnSteps(animation, steps, set, word);
        // Kept under the joined action, where When finds it for its effects. SetCanClick(3, 1, 2)
        // gives two entries, one for step 1 and one for step 2.
        allows[act] = [.. steps.Select(step => $"lets step {step} of animation {animation} {what}")];
        return act;
    }

    // A step that is done stays done: allowed again, its button would play it once more.
    Action OnSteps(int animation, int[] steps, Action<AnimationType> act, [CallerMemberName] string word = "")
    {
        // One action for each step, so that a step already done is judged apart from the others.
        Action[] each = [.. steps.Select(OnStep)];
        return () => Array.ForEach(each, one => one());

        // A step that isn't found counts here like one that is done; only a found step with IsDone
        // false gives false.
        Action OnStep(int step) => With($"step {step} of animation {animation}", () => FindStep(animation, step),
            Word(() => act(FindStep(animation, step)!), has: () => FindStep(animation, step) is not { IsDone: false }, word: word));
    }

    AnimationType? FindStep(int animation, int step) => Find<AnimationManager>()?.FindAnimationTypes(animation, step);
}
