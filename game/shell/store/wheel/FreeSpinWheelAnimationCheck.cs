using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Lets the small wheel on a button turn while the player has a spin.</summary>
public sealed class FreeSpinWheelAnimationCheck : ListeningComponent
{
    public Animator? FreeSpinWheelAnimator;

    protected override void OnShown() => Follow(UpdateUI);

    public void UpdateUI() => FreeSpinWheelAnimator?.Speed = Game.FreeSpinCount > 0 || Game.FreeSpinBought ? 1 : 0;
}
