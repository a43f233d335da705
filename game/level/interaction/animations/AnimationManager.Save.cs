using Zeza.Engine;

namespace Zeza_Common;

// Steps are saved when they start. What would have followed a step that was cut off comes when the level is opened again.
public partial class AnimationManager
{
    public void AddAnimationTypeToSaveData(int animationUniqueID, int animationUniqueTypeID)
    {
        if (!SaveManager.LevelData.JSONCompletedAnimationTypesID.Note(animationUniqueID, animationUniqueTypeID)) return;
        BaseLevelManager.Changes.Note(SceneChanges.Step, animationUniqueID, animationUniqueTypeID);
        BaseLevelManager.ProgressManager.SetProgressPercent();
        BaseLevelManager.Save();
    }

    public void AddAnimationCompletedToSaveData(int animationUniqueID)
    {
        if (SaveManager.LevelData.completedAnimationsID.Contains(animationUniqueID)) return;
        SaveManager.LevelData.completedAnimationsID.Add(animationUniqueID);
        BaseLevelManager.Save();
    }

    /// <summary>Whether the player can still do a step in a view, now or later.</summary>
    internal bool HasStepIn(SceneObject view) => Animations.Exists(animation => !SaveManager.LevelData.completedAnimationsID.Contains(animation.UniqueID)
        && animation.AnimationTypes.Exists(step => Leftovers.IsIn(view, animation.PlaceOf(step)) && !SaveManager.LevelData.JSONCompletedAnimationTypesID.Has(animation.UniqueID, step.UniqueID)));

    /// <summary>Puts back what was played before, in its end poses and without any event; what is back already stays as it is.</summary>
    public void LoadAnimationSaveData()
    {
        foreach (var saved in SaveManager.LevelData.JSONCompletedAnimationTypesID)
            if (FindAnimations(saved.key) is { } animation)
                foreach (int id in saved.values)
                    if (Step(animation, id) is { IsDone: false } step) Restore(animation, step);
        foreach (int id in SaveManager.LevelData.completedAnimationsID) FindAnimations(id)?.IsDone = true;
    }

    void Restore(Animations animation, AnimationType step)
    {
        step.IsDone = true;
        step.SetCompletedState();
        PutAway(step);
        animation.CurrentIndex++;
        animation.AnimationsControllerScript.Alive()?.SetAnimationEndState(step);
        animation.AllowNext(step);
    }

    void FinishCutOff(int animationUniqueID, int animationUniqueTypeID)
    {
        if (FindAnimations(animationUniqueID) is { } animation && Step(animation, animationUniqueTypeID) is { } step)
            Player.Complete(animation, step, used: null, again: false);
    }
}
