using Zeza.Engine;

namespace Zeza_Common;

/// <summary>All scene animations of a level: plays their steps, saves them, and puts them back when the level is opened again.</summary>
public partial class AnimationManager : Component
{
    public BaseLevelManager BaseLevelManager = null!;
    public List<Animations> Animations = [];

    public void SetUpAnimationManager() => throw new NotImplementedException();
    public void LoadAnimationSaveData() => throw new NotImplementedException();

    /// <summary>Plays a step now, or lets it play when its object is next shown. Step -1 is the one whose id is the number of steps started so far.</summary>
    public void PlayAnimation(int animationUniqueID, int animationTypeUniqueID, bool PlayNow) => throw new NotImplementedException();
}
