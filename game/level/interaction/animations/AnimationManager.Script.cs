/*
 * Looks up animations and their steps by id or name, and switches the flags that decide what may
 * start next. The setters neither start a step nor save anything: the flags are read later, when
 * the player taps, drops an item or brings the object into view. Every step lookup ends in one of
 * the two Step helpers.
 */
namespace Zeza_Common;

// What level scripts ask of the animations, by their ids; ids that match nothing change nothing.
public partial class AnimationManager
{
    /// <summary>
    /// With true, Open offers only the step at CurrentIndex: at 2 that is the third in the list,
    /// and nothing if it is done or not allowed.
    /// </summary>
    public void SetFollowOrder(int animationUniqueID, bool newValue) => FindAnimations(animationUniqueID)?.FollowOrder = newValue;

    public void SetCanPlay(int animationUniqueID, int animationTypeUniqueID, bool newValue) =>
        FindAnimationTypes(animationUniqueID, animationTypeUniqueID)?.CanPlay = newValue;

    public void SetCanDragDrop(int animationUniqueID, int animationTypeUniqueID, bool newValue) =>
        FindAnimationTypes(animationUniqueID, animationTypeUniqueID)?.CanDragDrop = newValue;

    /// <summary>
    /// The button's handler checks this flag but not IsDone, so true on a finished step lets a tap
    /// play it again until the whole animation is done.
    /// </summary>
    public void SetCanClick(int animationUniqueID, int animationTypeUniqueID, bool newValue) =>
        FindAnimationTypes(animationUniqueID, animationTypeUniqueID)?.CanClick = newValue;

    public void SetCanShowText(int animationUniqueID, int animationTypeUniqueID, bool newValue) =>
        FindAnimationTypes(animationUniqueID, animationTypeUniqueID)?.CanShowText = newValue;

    /// <summary>
    /// Without any entry in MultipleLocalizationText the single text is still shown.
    /// </summary>
    public void SetCanShowMultipleText(int animationUniqueID, int animationTypeUniqueID, bool newValue) =>
        FindAnimationTypes(animationUniqueID, animationTypeUniqueID)?.ShowMultipleText = newValue;

    public Animations? FindAnimations(int uniqueID) => Animations.Find(animation => animation.UniqueID == uniqueID);
    public Animations? FindAnimations(string AnimName) => Animations.Find(animation => animation.Name == AnimName);

    public AnimationType? FindAnimationTypes(int animationUniqueID, int animationTypeUniqueID) => Step(FindAnimations(animationUniqueID), animationTypeUniqueID);
    public AnimationType? FindAnimationTypes(string animationName, string animationTypeName) => Step(FindAnimations(animationName), animationTypeName);
    public AnimationType? FindAnimationTypes(int animationUniqueID, string animationTypeName) => Step(FindAnimations(animationUniqueID), animationTypeName);
    public AnimationType? FindAnimationTypes(string animationName, int animationTypeUniqueID) => Step(FindAnimations(animationName), animationTypeUniqueID);

    /// <summary>The place of a step in its animation, or -1.</summary>
    public int FindAnimationTypeIndex(int animationUniqueID, int animationTypeUniqueID) =>
        FindAnimations(animationUniqueID)?.AnimationTypes.FindIndex(step => step.UniqueID == animationTypeUniqueID) ?? -1;

    /// <summary>
    /// Takes null so that a failed animation lookup passes straight through as null.
    /// </summary>
    static AnimationType? Step(Animations? animation, int uniqueID) => animation?.AnimationTypes.Find(step => step.UniqueID == uniqueID);
    static AnimationType? Step(Animations? animation, string name) => animation?.AnimationTypes.Find(step => step.Name == name);
}
