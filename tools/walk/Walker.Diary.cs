using UTF;
using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tools;

// Whoever keeps a diary of a walk wants the same one the next time.
internal sealed partial class Walker
{
    // Drawn anew at each act, lest a lot more in one changes all that come after it.
    const int Lots = 1;

    // So long a move of a game is looked at, unless the next one has to come in time.
    const float LookAtMove = 0.8f;

    const int MostBlunders = 10;

    static readonly DateTime evening = new(2030, 3, 14, 19, 30, 0, DateTimeKind.Utc);

    /// <summary>Where to write down what the player sees and hears, if anywhere.</summary>
    public WalkDiary? Diary { get; init; }

    /// <summary>Makes all go as it did the last time: clocks stand still, lots fall the same way, and no frame passes while the game reads.</summary>
    void Steady(Stage stage, WalkDiary diary)
    {
        (DeviceClock.StandsAt, stage.Chance) = (evening, new Random(Lots));
        diary.SitDown(stage);
        stage.Onlooker = () =>
        {
            stage.Frame();
            SpinWait.SpinUntil(() => !stage.Scenes.IsReading && !stage.IsWaiting);
        };
    }

    void NoteMove(WrittenStep step, bool isTimed)
    {
        if (Diary is null || !Touches(step)) return;
        if (!isTimed) Player.Play(LookAtMove);
        Note($"{step}");
    }

    /// <summary>Makes the last moves first, and never the first one: what a game says to that is seen nowhere else.</summary>
    void Blunder(LevelGame game, Solution solution)
    {
        if (game.Reset is not { Object.ShownInScene: true } || HasOwnPace(solution)) return;
        Note($"{game.Thing.Name}: the wrong way round");
        Reset(game);
        var hand = new Steps(Player);
        foreach (var move in solution.Steps.Where(step => step.Words[0] is "tap" or "drag" or "swipe").Skip(1).Reverse().Take(MostBlunders))
        {
            if (!game.IsOpen() || game.IsDecided) break;
            NoteMove(move, isTimed: false);
            try
            {
                hand.Do(move);
            }
            catch (StepException)
            {
                Note("which can't be done now");
            }
        }
        Rest(Calm);
        if (completed.Contains(game.Thing.Path)) return;
        if (!now.CanTap(game.Reset)) throw new Interrupted();
        Reset(game);
    }
}
