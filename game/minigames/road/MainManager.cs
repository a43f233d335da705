using Orun_Plix;
using Zeza.Engine;

namespace Zeza_Common.Earned_Coins.P11;

/// <summary>"The Road to the Lake": its levels one after the other, their pay, hints and walkthroughs.</summary>
public sealed partial class MainManager : Component
{
    public const string LevelKey = "P11_Level", HintKey = "P11_hint";
    const string StartKey = "P11_Start";
    const int PuzzleId = 11, FirstHints = 2, TurningIsNewUntil = 20;

    public required EarnedCoinsPuzzleManager earnedCoinsPuzzleManager;
    public required Walkthrough walkThrough;
    public required SoundManager Sounds;
    public required View cam;
    public required Label LevelText, HintText;
    public required LocalizeText Rule;

    /// <summary>The car, an empty cell, and what a tile raises when it arrives.</summary>
    public required Template Car, Marker;
    public required Particles Dust;

    /// <summary>The stars that fly to their places on the signpost, at so many world units a second, and those that shine there from then on.</summary>
    public required List<SceneObject> StarIcons;
    [AsLongAs(nameof(StarIcons))] public List<SceneObject> TakenStars = [];
    public float startMovingSpeed = 14;

    /// <summary>The folder of the levels' templates, which are numbered from 1.</summary>
    public required string Levels;
    public int LevelCount;

    bool isPaid;

    public GameManager? Level { get; private set; }
    public int levelindex { get; private set; }

    int Hints
    {
        get => Math.Max(0, Stage.Prefs.Int(HintKey));
        set
        {
            Stage.Prefs.Set(HintKey, value);
            HintText.Text = $"({value})";
        }
    }

    protected override void OnStarted()
    {
        Hints = Stage.Prefs.Int(StartKey) == 0 ? FirstHints : Hints;
        Stage.Prefs.Set(StartKey, 1);
        // To the right of the board and above it, where signpost, keys and counters need room.
        cam.Object.WorldAt = new Vec(Stage.Screen.Size.X / 2 / 350, 0.69f);
        walkThrough.Gesture = move => Level!.board.Gesture(TileMove.Read(move)!.Value);
        Enter(Stage.Prefs.Int(LevelKey));
        earnedCoinsPuzzleManager.ShowBannerAds(MiniGameBannerPos.Top);
    }

    internal void Win(int stars) => earnedCoinsPuzzleManager.Win(Math.Max(1, stars));

    internal void ShowWin()
    {
        isPaid = true;
        earnedCoinsPuzzleManager.ShowWin();
    }

    /// <summary>Stores the next level as soon as the stars are collected: the player may leave before it comes.</summary>
    public void KeepWin()
    {
        if (levelindex + 1 == LevelCount) earnedCoinsPuzzleManager.MiniGameLevelCompleted(LevelCount, PuzzleId);
        setLevel((levelindex + 1) % LevelCount);
    }

    public void nextLevel()
    {
        KeepWin();
        Enter(levelindex + 1);
    }

    public void RestartLevel()
    {
        if (isPaid) return;
        earnedCoinsPuzzleManager.EndWin(); // During the drive, he may want the stars that it leaves out.
        walkThrough.Stop();
        SpawnLevel(levelindex);
    }

    public void checkWalk()
    {
        if (Level is { isWin: false }) walkThrough.Ask(() => SpawnLevel(levelindex));
    }

    public void addHint(int count) => Hints += count;

    public void ShowHint()
    {
        if (Level is not { isWin: false, hint: { isHintShowed: false } hint }) return;
        if (Hints < 1)
        {
            earnedCoinsPuzzleManager.OpenStorePanel(PuzzleId);
            return;
        }
        Hints--;
        Sounds.PlaySound(Sounds.hintSound);
        hint.ShowHintPath();
    }

    internal void ShowStar(int index, Vec takenAt)
    {
        var icon = StarIcons[index];
        icon.Show();
        icon.CanvasAt = cam.ToScreen(takenAt);
        moveStart(icon);
    }

    public void moveStart(SceneObject icon) => icon.MoveAtSpeed(icon.Parent!.WorldAt, startMovingSpeed).With(Ease.InOutSine).Then(() =>
    {
        icon.Hide();
        if (TakenStars.ElementAtOrDefault(StarIcons.IndexOf(icon)) is not { } taken) return;
        taken.Show();
        taken.Punch(0.3f, 0.3f);
    });

    internal void RaiseDust(SceneObject tile)
    {
        (Dust.Object.WorldAt, Dust.Object.Scale) = (tile.WorldAt, tile.WorldScale);
        Dust.Play();
    }

    void Enter(int index)
    {
        SpawnLevel(index);
        if (Level is null) return;
        setLevel(levelindex);
        Rule.LocalizationKey = levelindex < TurningIsNewUntil && Level.tiles.Any(tile => tile.isRotatable) ? "Road_Turn" : "Road_Rule";
        walkThrough.Begin(levelindex, Level.Steps, Level.Link);
    }

    void setLevel(int index)
    {
        earnedCoinsPuzzleManager.SaveCurrentEarnedCoinsPuzzleState(index);
        Stage.Prefs.Set(LevelKey, index);
    }

    void SpawnLevel(int index)
    {
        CancelCalls();
        Level?.Object.DestroyNow();
        (Level, isPaid) = (null, false);
        foreach (var star in StarIcons.Concat(TakenStars))
        {
            Stage.Tweens.KillOf(star);
            (star.Shown, star.Scale) = (false, Vec.One);
        }
        if (LevelList.Reach(index, LevelCount, Read) is not { } reached) return;
        (levelindex, Level) = reached;
        LevelText.Text = $"{levelindex + 1}";
        moveCount = moveCountsByLevel.ElementAtOrDefault(levelindex);
        Level.LoadLevel(this);
    }

    GameManager Read(int index) => LevelList.Copy<GameManager>($"{Levels}/{index + 1}", Object);
}
