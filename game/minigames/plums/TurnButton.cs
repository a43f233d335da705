using Zeza.Engine;

namespace Zeza.ExtraPuzzle_2;

/// <summary>One of the three buttons that turn and flip the crate.</summary>
public sealed class TurnButton : Component
{
    public required Manager manager;
    public required string Move;

    Vec startScale;

    protected override void OnStarted() => startScale = Object.Scale;

    public void Press()
    {
        if (manager.Play(Move)) this.Sequence().Next(Object.ScaleTo(1, 0.1f)).Next(Object.ScaleTo(startScale, 0.1f));
    }
}
