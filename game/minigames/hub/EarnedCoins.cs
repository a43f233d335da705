using UTF;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>The night arcade: a penny machine for each of its games that is out.</summary>
public sealed class EarnedCoins : ListeningComponent
{
    /// <summary>The player is at one of the machines' games.</summary>
    static readonly PerRun<bool> isAway = new(() => false);

    public required LoadingPage loadingPage;
    public required SceneObject StorePageObj;

    /// <summary>Is copied into the hall for each game.</summary>
    public required Template Machine;
    public required SceneObject Hall;

    /// <summary>The games by their numbers, in the order in which their machines stand.</summary>
    public List<int> States = [];

    // The counters, gone while no game takes lives or time.
    public List<SceneObject> LifeObjects = [], ClockObjects = [];

    /// <summary>Tell that no life or no time is left.</summary>
    public required SceneObject LivesPopUp, ClockPopUp;
    public List<Label> LifeTexts = [];
    public required Label ClockText, StarText, lifeTextTimer1, timerTextTimer1;

    readonly Dictionary<int, SceneObject> machines = [];
    Countdown? untilLives, untilTime;

    protected override void OnCreated()
    {
        foreach (var game in States.Select(MiniGame.Of).OfType<MiniGame>().Where(game => game.IsOut))
        {
            var machine = Machine.Copy<PennyMachine>(Hall);
            machine.Show(game, machines.Count);
            machine.Button.OnClick.Add(() => LoadScene(game.State));
            machines[game.State] = machine.Object;
        }
    }

    protected override void OnShown()
    {
        // Who comes back finds himself before the machines: only from the hall they slide in.
        if (isAway.Value) Get<Animator>()!.Play("comes", progress: 1);
        isAway.Value = false;
        LifeObjects.ForEach(thing => thing.Shown = UtilityClass.LivesAreTaken);
        ClockObjects.ForEach(thing => thing.Shown = UtilityClass.TimeIsTaken);
        Follow(UiUpdate);
    }

    // Closed by the player; the menu's pages also hide when a game takes its place.
    protected override void OnHidden()
    {
        if (!Object.Shown) isAway.Value = false;
    }

    public void LoadScene(int state)
    {
        if (MiniGame.Of(state) is not { HubName: { } name } game) return;
        UtilityData.dailyPuzzleState = state;
        bool refused = game.NeedsLife
            ? UtilityClass.LivesAreTaken && Game.lifeLeftBallShooterGame.lifeleft < 1
            : UtilityClass.TimeIsTaken && Game.easyMemoryGameTimeData.timeDuration <= 0;
        if (refused)
        {
            (game.NeedsLife ? LivesPopUp : ClockPopUp).Show();
            return;
        }
        StorePageObj.Hide();
        isAway.Value = true;
        game.Start(loadingPage, name);
    }

    /// <summary>Opens the arcade again for a player whose game couldn't be brought: he comes home to a new menu.</summary>
    public void WelcomeBack()
    {
        if (isAway.Value) Object.Show();
    }

    public void UiUpdate()
    {
        (int State, bool Done)[] once = [(2, Game.EarnCoinsP2OnceCompleted), (3, Game.EarnCoinsP3OnceCompleted), (4, Game.EarnCoinsP4OnceCompleted)];
        foreach (var (state, done) in once) machines.GetValueOrDefault(state)?.Shown = !done;
        StarText.Text = $"{Game.TotalStarCount}";
        ClockText.Text = Countdown.Text(Game.easyMemoryGameTimeData.timeDuration);
        UpdateLifeText();
    }

    public void UpdateLifeText()
    {
        untilLives?.Stop();
        untilTime?.Stop();
        untilLives = Countdown.ToRefill(this, Game.lifeLeftBallShooterGame, lifeTextTimer1);
        untilTime = Countdown.ToRefill(this, Game.easyMemoryGameTimeData, timerTextTimer1);
        foreach (var text in LifeTexts) text.Text = $"{Game.lifeLeftBallShooterGame.lifeleft}";
    }
}
