using Zeza.Engine;

namespace Zeza_Common;

// Every game whose solution the level knows can be seen being won.
public abstract partial class ActivityHost
{
    /// <summary>The key to the film, shown if there is one.</summary>
    public Button? WalkthroughButton;

    Solution? Solution => BaseLevelManager.Solutions.Find(solution => solution.IsOf(Object));

    public bool HasFilm => Solution is not null;

    /// <summary>Shows how the game inside is won.</summary>
    public void ShowFilm()
    {
        if (Solution is { } solution) Film.Show(this, solution);
    }

    /// <summary>Opens the game inside, as the player has found it.</summary>
    /// <param name="view">What he looked at.</param>
    internal abstract void OpenAt(LevelView view);
}
