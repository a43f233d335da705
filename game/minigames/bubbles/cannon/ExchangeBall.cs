using Zeza.Engine;

namespace Zeza_Common.Bubbles;

/// <summary>The spare ball beside the cannon.</summary>
public sealed class ExchangeBall : BallHolder
{
    /// <summary>The button that it lies on.</summary>
    public required SceneObject Dish;

    /// <summary>Changes places with the loaded ball.</summary>
    public void Swap()
    {
        if (!Board.cannonController.CanFire || Ball is null)
        {
            Dish.Refuse("hidden_missed");
            return;
        }
        SwapWith(Board.ballHolder);
        Board.Sounds.Play(Board.Sounds.Swap);
    }
}
