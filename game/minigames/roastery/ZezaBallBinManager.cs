/*
 * Leads the player through the stages and links the stage in play with the shell. Reach finds a
 * layout and PutUp builds and starts it, both at the start and after a win. The stage's Manager
 * and Cannon report back through the On methods, which play sounds, move the teaching hand, and
 * have stars paid or the reset panel shown.
 */
using Zeza.Engine;

namespace Zeza_Common.Zeza_Extra_3;

/// <summary>The roastery's sounds, in the order of its clips.</summary>
public enum Heard { Throw, Gate, Filled, Knock, Chosen, Lost }

/// <summary>The old roastery from stage to stage: it counts the lost tries, and pays by them.</summary>
public sealed class ZezaBallBinManager : Component
{
    public const int Stages = 20;

    public required EarnedCoinsPuzzleManager earnedCoinsPuzzleManager;
    public required Sorter Sorter;
    public required Label timerText, levelText;
    public required SoundSource audioManager;
    public required SceneObject LeftButton, RightButton;

    public required Hand Hand;

    /// <summary>
    /// The index counts from 0. Lost tries add up over the resets of one stage and are forgotten
    /// when the stage changes.
    /// </summary>
    int stageIndex, resetCount;

    /// <summary>The move that the hand shows in the first stage, until a tin is filled.</summary>
    StageLayout.Press? lesson;

    public Manager? Current { get; private set; }

    protected override void OnStarted()
    {
        // Without a layout there is no lesson. The first stage needs at least one press in its
        // Solution.
        var layout = Reach(earnedCoinsPuzzleManager.GetCurrentEarnedCoinsPuzzleState());
        if (stageIndex == 0) lesson = layout?.Solution[0];
        Teach();
    }

    public void ChangeStage()
    {
        (resetCount, lesson) = (0, null);
        // Reach sets stageIndex to the stage it found, so saving comes after it. If it finds none,
        // the old index is saved again.
        Reach(stageIndex + 1);
        earnedCoinsPuzzleManager.SaveCurrentEarnedCoinsPuzzleState(stageIndex);
    }

    public void StageReset()
    {
        // The reset drops the choice of wheel, so the hand has to point at the wheel again.
        Current?.stageReset();
        Teach();
    }

    StageLayout? Reach(int index)
    {
        var found = LevelList.Reach(index, Stages, number => Stage.Content.Data<StageLayout>(StageLayout.FileOf(number)));
        if (found is not var (reached, layout)) return null;
        (stageIndex, levelText.Text) = (reached, $"{reached + 1}");
        PutUp(layout);
        return layout;
    }

    public void PutUp(StageLayout layout)
    {
        Current?.Object.Destroy();
        Current = Sorter.Build(layout, this);
        // Only after Build, since the hopper writes to the timer through the mainManager that is
        // set there.
        Current.resetGame();
        Current.Object.Alpha = 0;
        Current.Object.FadeTo(1, 0.3f);
    }

    public void PressGate(bool left)
    {
        // True only if a gate was told to open; no stage at all counts as a refusal too.
        if (Current?.Open(left) is not true)
        {
            (left ? LeftButton : RightButton).Refuse();
            Current?.OfferWheels();
            return;
        }
        Hand.Rest();
    }

    /// <summary>
    /// The clips have to stand in the order of Heard, whose number is the index.
    /// </summary>
    internal void Play(Heard sound, float volume = 1) => audioManager.PlayOneShot(audioManager.Clips[(int)sound], volume);

    internal void OnThrown() => Play(Heard.Throw);

    internal void OnFilled()
    {
        Play(Heard.Filled);
        // A filled tin ends the lesson, also for later tries at this stage.
        lesson = null;
    }

    internal void OnChosen()
    {
        Play(Heard.Chosen);
        // The wheel is already selected here, so the hand moves on from it to the key. If another
        // wheel was chosen, it stays at the lesson's.
        Teach();
    }

    /// <summary>
    /// Three stars without a lost try, two after one, and one after two or more.
    /// </summary>
    internal void OnCleared() => earnedCoinsPuzzleManager.ShowCoinCollectEffect(Math.Max(1, 3 - resetCount), 2);

    internal void OnLost(string cause)
    {
        resetCount++;
        Play(Heard.Lost);
        earnedCoinsPuzzleManager.LossKey = cause;
        earnedCoinsPuzzleManager.ShowCurrentPuzzleResetPanel();
    }

    void Teach()
    {
        if (lesson is null || Current is null) return;
        var wheel = Current.allWheels[lesson.Wheel];
        var key = lesson.Left ? LeftButton : RightButton;
        // On the wheel's rim: its bean says which way.
        Hand.Tap(Current.SelectedWheel == wheel ? key.WorldAt : wheel.Object.ToWorld(wheel.Object.Size * new Vec(0.45f, -0.45f)));
    }
}
