/*
 * Wires a puzzle's scene objects, buttons and events together in two stages. The constructor puts
 * handlers on the events that the puzzle raises, and gates that look at End on three of them, so
 * that a report coming too late is dropped. OnStarted then binds the buttons to the methods that
 * open hints, reset, close or decline a race. A completion that passes its gate runs OnCompleted,
 * which closes the puzzle, gives the reward and unbinds the helping buttons again.
 */
using Zeza.Engine;

namespace Zeza_Common;

/// <summary>The frame around a puzzle: opens and closes it, and gives it its buttons, its hints and the ways out when moves run out.</summary>
public partial class PuzzleManager : HelpedHost, IPuzzleManager
{
    /// <summary>Its number within the level, from 1 to 10.</summary>
    public int PuzzleUniqueID = -1;

    public Label? CoinText;
    public ValueCountButton PuzzleHintText = new();
    public ValueCountButton PuzzleSkipText = new();
    public ValueCountButton PuzzleVideoText = new();
    public ValueCountButton OutOfMovesText = new();
    public ValueCountButton OutOfMovesSkipText = new();
    public ValueCountButton ChallengeText = new();

    /// <summary>Tells what a race wins.</summary>
    public LocalizeText? ChallengePrizeText;

    public Button? CoinButton;
    public Button? SkipButton;
    public Button? ResetPuzzleButton;
    public Button? ClosePuzzleButton;
    public Button? EasyModeButton;
    public Button? MediumModeButton;
    public Button? HardModeButton;
    public Button? OutOfMovesSkipButton;
    public Button? OutOfMovesResetButton;
    public Button? OutOfMovesBuyWithHintButton;
    public Button? OutOfMovesBuyWithAdsButton;
    public Button? ChallengeAcceptButton;
    public Button? ChallengeDeclineButton;

    /// <summary>
    /// SetPuzzleShown switches the camera, the game object and the canvas together; of these, only
    /// the game object is declared as required.
    /// </summary>
    public SceneObject? PuzzleCamera;
    public SceneObject PuzzleGameObject = null!;
    public SceneObject? PuzzleCanvas;
    /// <summary>
    /// While this or ChallengePuzzlePanel is seen, IsPanelOpen is true, so hiding either one
    /// matters to more than the picture.
    /// </summary>
    public SceneObject? OutOfMovesPanel;
    public SceneObject? ChallengePuzzlePanel;
    /// <summary>
    /// Shown for CompletionSeconds before OnPuzzleCompleted is raised. Without it the same four
    /// seconds still pass, because the wait doesn't depend on it.
    /// </summary>
    public SceneObject? PuzzleCompletionAnimation;

    // The puzzle itself raises OnPuzzleCompleted, OnPlayPuzzleCompletionAnimation, OnPuzzleOutOfMoves and OnPuzzleChallengeShowPanel;
    // the others tell it what its frame does.
    public SceneEvent OnPuzzleOpened = new();
    public SceneEvent OnPuzzleSkipped = new();
    public SceneEvent OnPuzzleHint = new();
    public SceneEvent OnPuzzleFreeHint = new();
    public SceneEvent OnPuzzleClosed = new();
    public SceneEvent OnPuzzleReset = new();
    /// <summary>
    /// PuzzleChallengeScript listens too, and stops its clock here.
    /// </summary>
    public SceneEvent OnPuzzleCompleted = new();
    public SceneEvent OnPlayPuzzleCompletionAnimation = new();
    public SceneEvent OnPuzzleEasyMode = new();
    public SceneEvent OnPuzzleMediumMode = new();
    public SceneEvent OnPuzzleHardMode = new();
    public SceneEvent OnPuzzleOutOfMoves = new();
    public SceneEvent OnPuzzleOutOfMovesUseHint = new();
    public SceneEvent OnPuzzleOutOfMovesWatchAd = new();
    public SceneEvent OnPuzzleChallengeShowPanel = new();
    /// <summary>
    /// PuzzleChallengeScript answers this by setting its clock to TotalTime and letting it run.
    /// </summary>
    public SceneEvent OnPuzzleChallengeAccepted = new();
    public SceneEvent OnPuzzleChallengeDeclined = new();
    public SceneEvent OnPuzzleStop = new();
    public SceneEvent OnPuzzleContinue = new();

    /// <summary>An accepted challenge can still pay.</summary>
    public bool GiveRewardForChallenge { get; set; }

    /// <summary>
    /// All five arguments have the same type, so two that are swapped would still compile: reset,
    /// skipped, stop, continue, completed.
    /// </summary>
    internal override ActivityEvents Events => new(OnPuzzleReset, OnPuzzleSkipped, OnPuzzleStop, OnPuzzleContinue, OnPuzzleCompleted);
    private protected override (SceneEvent, SceneEvent) Pages => (GameManager.OnPuzzleStop, GameManager.OnPuzzleContinue);
    private protected override int Number => PuzzleUniqueID;

    // Its game may speak before the host is ever shown.
    public PuzzleManager()
    {
        OnPuzzleCompleted.Gate = TakeEnd;
        // Less strict than the gate for running out of moves: a puzzle already decided by a skip
        // may still ask for its animation, and the handler then raises OnPuzzleCompleted at once
        // instead of showing it.
        OnPlayPuzzleCompletionAnimation.Gate = () => End < EndState.Telling;
        OnPuzzleOutOfMoves.Gate = () => End == EndState.Undecided; // The move that wins may be the last one.
        OnPuzzleCompleted.Add(OnCompleted);
        OnPlayPuzzleCompletionAnimation.Add(PlayCongratsAnimationInPuzzleCompletedState);
        OnPuzzleOutOfMoves.Add(PuzzleOutOfMoves);
        OnPuzzleChallengeShowPanel.Add(PuzzleChallengeShowPanel);
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        Bind(CloseHintButton, PuzzleCloseHintPanel);
        Bind(FreeHintButton, PuzzleFreeHint);
        Bind(ResetPuzzleButton, PuzzleReset);
        // Leaving with false still raises the reset and closed events, but answers no clue and
        // pays no prize.
        BindWayOut(ClosePuzzleButton, () => PuzzleClose(false));
        Bind(HardModeButton, PuzzleHardMode);
        Bind(OutOfMovesResetButton, PuzzleOutOfMovesReset);
        Bind(ChallengeDeclineButton, OnPuzzleChallengeDecline);
        AddAudioListener();
        SetCanShowAd();
        // PuzzleWalkthrough prefers the film and opens the link only without one, so the button is
        // hidden just when both are missing.
        WalkthroughButton.Alive()?.Object.Shown = HasFilm || PuzzleWalkthroughLink != "";
    }

    public void AddAudioListener() => GiveSound(
        CloseHintButton, FreeHintButton, PaidHintButton, SkipButton, ResetPuzzleButton, ClosePuzzleButton, EasyModeButton, MediumModeButton, HardModeButton,
        WalkthroughButton, OutOfMovesSkipButton, OutOfMovesResetButton, OutOfMovesBuyWithHintButton, OutOfMovesBuyWithAdsButton,
        ChallengeAcceptButton, ChallengeDeclineButton);

    /// <summary>Moves for an ad aren't offered; the other three ways on share the place.</summary>
    public void SetCanShowAd()
    {
        // Hidden whatever the name of the method suggests; nothing here shows it again.
        OutOfMovesBuyWithAdsButton.Alive()?.Object.Hide();
        // Reset stands at 0 and the other two 400 to either side of it, which keeps the row even;
        // a new offset for one needs its opposite for the other.
        Put(OutOfMovesResetButton, 0);
        Put(OutOfMovesBuyWithHintButton, -400);
        Put(OutOfMovesSkipButton, 400);
    }

    /// <summary>
    /// The height of -37 is the same for the whole row. A button that the scene leaves out is
    /// passed over, and its place stays empty.
    /// </summary>
    static void Put(Button? button, float x) => button.Alive()?.Object.At = new Vec(x, -37);

    /// <summary>
    /// RemoveAllListeners, which PuzzleClose calls by itself after a win, leaves the walkthrough
    /// button bound; here that one goes as well.
    /// </summary>
    internal override void PutKeysAway()
    {
        RemoveAllListeners();
        Unbind(WalkthroughButton);
    }

    /// <summary>
    /// The close button isn't among these, nor are those of the panels for moves and races.
    /// </summary>
    public void RemoveAllListeners() => Unbind(CloseHintButton, FreeHintButton, PaidHintButton, SkipButton, ResetPuzzleButton);
}
