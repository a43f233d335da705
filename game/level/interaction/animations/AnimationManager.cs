using Zeza.Engine;

namespace Zeza_Common;

/// <summary>All scene animations of a level: plays their steps, saves them, and puts them back when the level is opened again.</summary>
public partial class AnimationManager : LevelPart
{
    const string UnderWay = "animation";

    public List<Animations> Animations = [];

    StepPlayer Player => field ??= new StepPlayer(BaseLevelManager, holdsLevel: true, (animation, next) => OnAnimationPlayed(animation, next, null));

    public void SetUpAnimationManager()
    {
        BaseLevelManager.UnderWay.Finishes(UnderWay, FinishCutOff);
        foreach (var animation in Animations)
        {
            foreach (var step in animation.AnimationTypes)
            {
                step.OnShowText.Add(BaseLevelManager.ShowAlphaText);
                if (step is not { AnimationTriggerType: AnimationTriggerType.Clicking, TriggerButton: { } button }) continue;
                button.OnClick.Add(() => OnTriggerButtonClicked(animation, step));
                TakesPull.GiveTo(button);
            }
            if (animation.AnimationsControllerScript is not { } controller) continue;
            (controller.Manager, controller.Animations) = (this, animation);
            BaseLevelManager.OnZoomShotFullyOpened.Add(controller.OnZoomShotFullyOpened);
        }
    }

    /// <summary>Plays a step now, or lets it play when its object is next shown. Step -1 is the one whose id is the number of steps started so far.</summary>
    public void PlayAnimation(int animationUniqueID, int animationTypeUniqueID, bool PlayNow)
    {
        if (FindAnimations(animationUniqueID) is not { } animation) return;
        if (Step(animation, animationTypeUniqueID == -1 ? animation.CurrentIndex : animationTypeUniqueID) is not { } step) return;
        if (PlayNow) OnAnimationPlayed(animation, step, null);
        else step.CanPlay = true;
    }

    /// <summary>Whether a step with this button hasn't been started yet.</summary>
    internal bool StillWaits(Button button) => Animations.Exists(animation => animation.AnimationTypes.Exists(
        step => step is { AnimationTriggerType: AnimationTriggerType.Clicking, IsDone: false } && step.TriggerButton == button));

    /// <summary>Whether a step would take an item that is dropped on a thing now.</summary>
    internal bool Takes(InventoryObjects item, SceneObject thing)
    {
        var place = thing.GetInParents<TakesFor>()?.Thing.Object ?? thing;
        return Animations.Exists(animation => animation.AnimationsControllerScript.Alive() is { } controller && place.IsBelow(controller.Object) && animation.Taking(item.UniqueID) is not null);
    }

    /// <summary>Whether a clue stands for steps of which none can be started yet.</summary>
    internal bool Keeps(HintClueObjects clue)
    {
        bool isReported = Animations.Exists(animation => animation.AnimationTypes.Exists(step => Answers(step, clue)));
        bool waits = false;
        foreach (var animation in Animations)
        {
            if (!animation.AnimationTypes.Exists(step => !step.IsDone && IsMeant(animation, step))) continue;
            if (animation.Open(step => IsMeant(animation, step) && (step.CanClick || step.CanDragDrop)).Any()) return false;
            waits = true;
        }
        return waits || Animations.Exists(animation => IsBarred(animation, clue));

        bool IsMeant(Animations animation, AnimationType step) => isReported ? Answers(step, clue) : TakesItemOf(clue, animation, step);
    }

    // Pieces that are given all at once have a clue each, but only one step, which reports the first.
    static bool TakesItemOf(HintClueObjects clue, Animations animation, AnimationType step) =>
        clue.HintType == HintType.Inventory && step.AnimationTriggerType == AnimationTriggerType.DragDrop && step.InventoryUniqueID == clue.InventoryObjectUniqueID
        && animation.AnimationsControllerScript.Alive() is { } controller && clue.Button.Alive()?.Object.IsBelow(controller.Object) == true;

    // The step that reports a clue can't be tapped yet, nor any before it, which would lead to it.
    static bool IsBarred(Animations animation, HintClueObjects clue)
    {
        int own = animation.AnimationTypes.FindIndex(step => step is { AnimationTriggerType: AnimationTriggerType.Clicking, IsDone: false, CanClick: false } && step.HintUniqueID == clue.UniqueID);
        return own >= 0 && !animation.Open(step => step is { AnimationTriggerType: AnimationTriggerType.Clicking, CanClick: true })
            .Any(step => animation.AnimationTypes.IndexOf(step) < own);
    }

    /// <summary>What is tapped for the step that reports a clue as done, if that step only waits for the tap.</summary>
    internal Button? AwaitedTrigger(HintClueObjects clue) => Animations.SelectMany(animation => animation.AnimationTypes)
        .FirstOrDefault(step => step is { AnimationTriggerType: AnimationTriggerType.Clicking, CanClick: true, IsDone: false } && step.HintUniqueID == clue.UniqueID)?.TriggerButton.Alive();

    /// <summary>What takes the item of a clue, if a step waits for that.</summary>
    internal AnimationController? TakerFor(HintClueObjects clue) => Animations.Find(animation => animation.AnimationTypes.Exists(
        step => step is { AnimationTriggerType: AnimationTriggerType.DragDrop, IsDone: false } && Answers(step, clue)))?.AnimationsControllerScript.Alive();

    /// <summary>Whether the item of a clue has been dropped where it belongs.</summary>
    internal bool HasTaken(HintClueObjects clue) => Animations.Exists(animation => animation.AnimationTypes.Exists(
        step => step is { AnimationTriggerType: AnimationTriggerType.DragDrop, IsDone: true } && Answers(step, clue)));

    static bool Answers(AnimationType step, HintClueObjects clue) => step.AnimationTriggerType switch
    {
        AnimationTriggerType.Clicking => step.TriggerButton.Alive() is { } button && button == clue.Button,
        AnimationTriggerType.DragDrop => step.HintUniqueID == clue.UniqueID,
        _ => false,
    };

    void OnTriggerButtonClicked(Animations animation, AnimationType step)
    {
        if (!step.CanClick) return;
        BaseLevelManager.NoteDeed();
        OnAnimationPlayed(animation, step, null);
    }

    /// <summary>Starts a step, also one that has been played before.</summary>
    internal void OnAnimationPlayed(Animations animation, AnimationType animationType, InventorySlot? inventorySlot)
    {
        if (animation.IsDone) return;
        var (id, part) = (animation.UniqueID, animationType.UniqueID);
        BaseLevelManager.UnderWay.Begin(UnderWay, id, part);
        AddAnimationTypeToSaveData(id, part);
        var used = animationType.AnimationTriggerType == AnimationTriggerType.DragDrop ? inventorySlot : null;
        Player.Start(animation, animationType, used, () =>
        {
            PutAway(animationType);
            BaseLevelManager.UnderWay.End(UnderWay, id, part);
        });
        if (animation.CurrentIndex >= animation.AnimationTypes.Count) AddAnimationCompletedToSaveData(id);
    }

    /// <summary>A place to tap that a step has hidden itself is used up, unless another step needs it.</summary>
    void PutAway(AnimationType step)
    {
        if (step.TriggerButton.Alive() is not { } button || StillWaits(button)) return;
        foreach (var place in button.Object.WithHolders().Where(step.InteractionState.Hides)) place.HideForGood();
    }

    public override IEnumerable<string> Check()
    {
        foreach (var animation in Animations)
            foreach (var step in animation.AnimationTypes)
                foreach (string fault in Faults(animation, step)) yield return $"animation {animation.UniqueID}, step {step.UniqueID}: {fault}";
    }

    IEnumerable<string> Faults(Animations animation, AnimationType step)
    {
        if (!animation.HasClip(step)) yield return $"the animator has no clip for '{step.TriggerName}{step.AnimationClip}'";
        if (step.AnimationTriggerType == AnimationTriggerType.DragDrop && this.InScene<InventoryObjectManager>()?.FindInventoryObject(step.InventoryUniqueID) is null)
            yield return $"there is no item {step.InventoryUniqueID} to drop on it";
        if (!this.HasClue(step.HintUniqueID)) yield return $"there is no clue {step.HintUniqueID}";
        if (!this.CanFollow(step.DoNextOnComplete, step.NextID)) yield return $"it is followed by {step.DoNextOnComplete} {step.NextID}, which there is not";
    }
}
