using Zeza.Engine;

namespace Zeza_Common;

// A puzzle whose solution the level knows can be seen being won.
public partial class PuzzleManager
{
    /// <summary>The key to the film, shown if there is one.</summary>
    public Button? WalkthroughButton;

    /// <summary>A video elsewhere, for a puzzle without a film.</summary>
    public string PuzzleWalkthroughLink = "";

    Solution? Solution => BaseLevelManager.Solutions.Find(solution => solution.IsOf(Object));

    public bool HasFilm => Solution is not null;

    /// <summary>Shows how the puzzle is won: here, or in a video of its own.</summary>
    public void PuzzleWalkthrough()
    {
        if (Solution is { } solution) Film.Show(this, solution);
        else Stage.Device.OpenLink(PuzzleWalkthroughLink);
    }

    /// <summary>Opens the puzzle in its film.</summary>
    internal void OpenInFilm()
    {
        OnPuzzleChallengeShowPanel.Gate = () => false; // Nobody races.
        PuzzleOpen();
    }
}
