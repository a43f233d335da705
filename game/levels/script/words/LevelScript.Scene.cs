using Zeza.Engine;

namespace Zeza_Common;

// Words for what is seen and heard: objects, and the steps of animations.
public abstract partial class LevelScript
{
    protected static Action Show(params IEnumerable<SceneObject> things) => () => things.ToList().ForEach(thing => thing.Show());
    protected static Action Hide(params IEnumerable<SceneObject> things) => () => things.ToList().ForEach(thing => thing.Hide());
    protected static Action Apply(InteractionState state) => () => state.SetInteractionState();

    /// <summary>Shows the next of some objects in place of the one that is shown, and after the last the first.</summary>
    protected static Action ShowNext(List<SceneObject> things) => () =>
    {
        int next = (things.FindIndex(thing => thing.Shown) + 1) % things.Count;
        things.ShowOnly(next);
    };

    protected static Action SetCanShowText(OnClickShowMultipleTexts spot, bool value) => () => spot.CanShowText = value;
    protected static Action SetCanShowText(OnClickShowText spot, bool value) => () => spot.CanShowText = value;

    protected Action Trigger(Animator animator, string trigger) =>
        With($"clip for the trigger '{trigger}'", () => animator.Clips.Find(clip => clip.TriggerName == trigger), () => animator.Trigger(trigger));

    protected Action StartPlayingAudio(AudioManager sounds, int clip) =>
        With($"sound {clip} where the script plays one", () => sounds.AudioClips.ElementAtOrDefault(clip), Passing(() => sounds.StartPlayingAudio(clip)));

    /// <summary>Plays a step, unless it has been played.</summary>
    protected Action PlayAnimation(int animation, int step) => OnStep(animation, step, _ => BaseLevelManager.AnimationManager.PlayAnimation(animation, step, true));

    protected Action SetCanPlay(int animation, int step) => Allow(animation, [step], "play", found => found.CanPlay = true);
    protected Action SetCanClick(int animation, params int[] steps) => Allow(animation, steps, "be clicked", found => found.CanClick = true);
    protected Action SetCanDragDrop(int animation, params int[] steps) => Allow(animation, steps, "take its item", found => found.CanDragDrop = true);
    protected Action SetCanShowText(int animation, params int[] steps) => OnSteps(animation, steps, found => found.CanShowText = true);

    protected Action SetFollowOrder(int animation, bool value) => Allowing($"changes the order of animation {animation}",
        With($"animation {animation}", () => Find<AnimationManager>()?.FindAnimations(animation), () => BaseLevelManager.AnimationManager.SetFollowOrder(animation, value)));

    Action Allow(int animation, int[] steps, string what, Action<AnimationType> set)
    {
        var act = OnSteps(animation, steps, set);
        allows[act] = [.. steps.Select(step => $"lets step {step} of animation {animation} {what}")];
        return act;
    }

    Action OnSteps(int animation, int[] steps, Action<AnimationType> act)
    {
        Action[] each = [.. steps.Select(step => OnStep(animation, step, act))];
        return () => Array.ForEach(each, one => one());
    }

    // A step that is done stays done: allowed again, its button would play it once more.
    Action OnStep(int animation, int step, Action<AnimationType> act) => With($"step {step} of animation {animation}", () => FindStep(animation, step), () =>
    {
        if (BaseLevelManager.AnimationManager.FindAnimationTypes(animation, step) is { IsDone: false } found) act(found);
    });

    AnimationType? FindStep(int animation, int step) => Find<AnimationManager>()?.FindAnimationTypes(animation, step);
}
