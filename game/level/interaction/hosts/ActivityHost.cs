using Zeza.Engine;

namespace Zeza_Common;

/// <summary>What the frames around puzzles, solvings and mini games have in common: they take one end for each opening, and see to it that it is told.</summary>
/// <remarks>
/// The way of an end: the game's <c>Solve</c> or <c>Skip</c>, <see cref="Decide"/> (nobody can touch it any more), a moment to look at it,
/// <see cref="Complete"/>, <see cref="TakeEnd"/> (only the first one counts), the host's <c>OnCompleted</c> (closes it, pays), <see cref="EndTold"/>.
/// The way of a pause: a page over the level (opened by <see cref="ZezaGameManager"/>'s Pages file; <see cref="Pages"/> are heard while the activity is open) or a panel of the host's own calls <see cref="Stop"/>, <see cref="Events"/> tell the game,
/// and its <see cref="BasePuzzle.IsPaused"/> keeps the player's hands off. <see cref="Continue"/> goes the same way back; a game that was solved meanwhile ends then.
/// Pauses aren't counted: a page that closes ends them all, unless another page or a panel of the host's own is still open.
/// </remarks>
public abstract partial class ActivityHost : LevelPart, IFinishesSteps
{
    const float BlockSeconds = 1.5f, LeaveSeconds = 0.3f;

    /// <summary>Covers the activity and takes all input.</summary>
    public SceneObject? FullBlockCanvas;

    /// <summary>The host's sounds; those on its own object, if none are named.</summary>
    public AudioManager? AudioManager;

    public Button? FreeHintButton;
    public Button? PaidHintButton;

    public bool IsSkipped;

    /// <summary>What the game inside hears and says, the same for all kinds of hosts.</summary>
    internal abstract ActivityEvents Events { get; }

    /// <summary>What the pages say that lie over activities of this kind: stop, and go on.</summary>
    private protected abstract (SceneEvent Stop, SceneEvent Continue) Pages { get; }

    /// <summary>The host's number among those of its kind, or -1.</summary>
    private protected abstract int Number { get; }

    public EndState End { get; private set; }

    /// <summary>The game inside is won or skipped, and not everybody has heard of it.</summary>
    public bool IsDecided => End is EndState.Decided or EndState.Telling;

    private protected ZezaGameManager GameManager => BaseLevelManager.MainContainerLevelManager.GameManager;

    string Step => $"{GetType().Name} {Number}";

    protected override void OnStarted()
    {
        if (AudioManager == null) AudioManager = Get<AudioManager>();
    }

    public void PlayAudio() => AudioManager.Alive()?.StartPlayingAudio(0);

    private protected void Opened()
    {
        End = EndState.Undecided;
        BaseLevelManager.ChangeBGAudioVolume(true);
        FullBlockCanvas.Alive()?.Hide();
        ListenToPages(true);
    }

    private protected void Closed()
    {
        BaseLevelManager.ChangeBGAudioVolume(false);
        ListenToPages(false);
    }

    private protected void ListenToPages(bool value)
    {
        var (stop, @continue) = Pages;
        stop.Remove(Stop);
        @continue.Remove(PageClosed);
        if (!value) return;
        stop.Add(Stop);
        @continue.Add(PageClosed);
    }

    /// <summary>A panel of the host's own lies over the game, and lets it go on when it closes.</summary>
    private protected virtual bool IsPanelOpen => false;

    void PageClosed()
    {
        if (!IsPanelOpen) Continue();
    }

    private protected void Stop() => Events.Stop.Raise();
    private protected void Continue() => Events.Continue.Raise();

    /// <summary>Keeps the player's hands off what is won or skipped. Its end is told even if the level is left before.</summary>
    internal virtual void Decide()
    {
        if (End != EndState.Undecided) return;
        End = EndState.Decided;
        PutKeysAway();
        if (IsSkipped || IsCoveredWhenWon) FullBlockCanvas.Alive()?.Show();
        if (Number < 0) return;
        BaseLevelManager.UnderWay.Begin(Step, 0);
        BaseLevelManager.Save();
    }

    private protected virtual bool IsCoveredWhenWon => true;

    /// <summary>The game inside is over: nothing can be asked for or tried any more. The way out stays.</summary>
    internal abstract void PutKeysAway();

    /// <summary>Says that the game inside is won: for games that are made of scene data alone.</summary>
    public void Complete() => Events.Completed.Raise();

    /// <summary>Whether an end may be told: once for each opening, whoever tells it.</summary>
    private protected bool TakeEnd()
    {
        if (End >= EndState.Telling) return false;
        End = EndState.Telling;
        return true;
    }

    /// <summary>Everybody has heard of the end.</summary>
    private protected void EndTold()
    {
        if (End == EndState.Telling) End = EndState.Told; // Unless it has been opened anew.
        FullBlockCanvas.Alive()?.Hide();
        BaseLevelManager.UnderWay.End(Step, 0);
    }

    void IFinishesSteps.TellFinishes(StepsUnderWay steps) => TellFinishes(steps);

    private protected virtual void TellFinishes(StepsUnderWay steps) => steps.Finishes(Step, (_, _) => Complete());

    /// <summary>Takes all input while something is set up anew.</summary>
    private protected void BlockForAMoment(float seconds = BlockSeconds)
    {
        FullBlockCanvas.Alive()?.Show();
        After(seconds, Unblock);
    }

    /// <summary>A second tap on the way out is none on what lies behind it.</summary>
    private protected void BindWayOut(Button? button, Action close)
    {
        Bind(button, close);
        Bind(button, () => BlockForAMoment(LeaveSeconds));
    }

    private protected void Unblock()
    {
        if (!IsDecided) FullBlockCanvas.Alive()?.Hide();
    }

    private protected static void Bind(Button? button, Action call) => button.Alive()?.OnClick.Add(call);

    private protected void GiveSound(params IEnumerable<Button?> buttons)
    {
        foreach (var button in buttons) Bind(button, PlayAudio);
    }

    /// <summary>Takes everything from the buttons that code has bound to them, and lets them look so.</summary>
    private protected static void Unbind(params IEnumerable<Button?> buttons)
    {
        foreach (var button in buttons.Where(button => button != null))
        {
            button!.OnClick.RemoveAll();
            button.Interactable = false;
        }
    }

    public override IEnumerable<string> Check()
    {
        if (Number != -1 && this.InScene<MainContainerLevelManager>() is { } container && !container.Hosts.Contains(this))
            yield return "the MainContainerLevelManager doesn't list it, so nothing in it can be paid for";
    }

    private protected void Reward(int coins)
    {
        if (BaseZezaCommonClass.GiveRewardOnComplete && !IsSkipped) GameManager.OnGoldCoinCollectEffectMove(coins);
    }
}

/// <summary>What a host tells the game inside, and what that answers.</summary>
internal sealed record ActivityEvents(SceneEvent Reset, SceneEvent Skipped, SceneEvent Stop, SceneEvent Continue, SceneEvent Completed);
