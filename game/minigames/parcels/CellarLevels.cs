using Orun_Plix;
using Zeza.Engine;

namespace Zeza_Common.VoviDidud;

/// <summary>The cellar's levels one after the other: progress, tutorial pages and pay.</summary>
public sealed partial class CellarLevels : Component
{
    public const string LevelKey = "levelEYE";
    const int PuzzleId = 12, FreeWalkthroughs = 2;

    /// <summary>The level index of each tutorial page.</summary>
    static readonly int[] Lessons = [0, 4, 8, 9, 11, 13, 16, 20, 32];

    public required EarnedCoinsPuzzleManager earnedCoinsPuzzleManager;
    public required Manager manager;
    public required Walkthrough walkThrough;
    public required Label levelText;

    /// <summary>The restart key, which glows and breathes at a dead end, and the card with the rule, which then says why.</summary>
    public required SceneObject Again;
    public required LocalizeText Rule;
    public required Furniture HintCanvas;
    public required List<SceneObject> HowToPlayObjects;

    /// <summary>The folder of the levels' files, which are numbered from 1.</summary>
    public required string Levels;
    public int LevelCount;

    public BoxMatrixData? Level { get; private set; }
    public int levelIndex { get; private set; }
    public int resetCount { get; private set; }

    public override IEnumerable<string> Check() => HowToPlayObjects.Count == Lessons.Length ? [] : [$"expected {Lessons.Length} tutorial pages"];

    protected override void OnStarted()
    {
        PrepareWalkthrough();
        manager.Cleared += Win;
        for (int level = 0; level < FreeWalkthroughs; level++) walkThrough.Give(level);
        LoadLevel(Stage.Prefs.Int(LevelKey));
    }

    public void CountReset()
    {
        resetCount++;
        CountPlay();
        walkThrough.Stop();
    }

    void Win()
    {
        Store(levelIndex); // The stars are this level's, also if those before it were left out.
        earnedCoinsPuzzleManager.Win(Math.Max(1, 3 - resetCount));
        Store((levelIndex + 1) % LevelCount); // the player may leave before it comes
        if (levelIndex + 1 == LevelCount) FinishRound();
    }

    public void Pay()
    {
        earnedCoinsPuzzleManager.ShowWin();
        After(1, () => LoadLevel(levelIndex + 1));
    }

    /// <summary>Empties the room, and puts the next level up a second later. Nothing is stored: who leaves before he has won it finds the one that he left out.</summary>
    public void skipLevel()
    {
        if (manager.isWin || !Reach(levelIndex + 1)) return;
        CancelCalls();
        walkThrough.Stop();
        manager.canplay(false);
        manager.Clear();
        After(1, draw);
    }

    void LoadLevel(int index)
    {
        if (!Reach(index)) return;
        resetCount = 0;
        Store(levelIndex);
        CountPlay();
        draw();
    }

    void Store(int index)
    {
        earnedCoinsPuzzleManager.SaveCurrentEarnedCoinsPuzzleState(index);
        Stage.Prefs.Set(LevelKey, index);
    }

    bool Reach(int index)
    {
        if (LevelList.Reach(index, LevelCount, Read) is not { } reached) return false;
        (levelIndex, Level) = reached;
        levelText.Text = $"{levelIndex + 1}";
        return true;
    }

    BoxMatrixData Read(int index) => Stage.Content.NewestData<BoxMatrixData>($"{Levels}/{index + 1}");

    void draw()
    {
        manager.draw(Level!);
        walkThrough.Begin(levelIndex, Level!.Steps, Level.Link);
        int lesson = Array.IndexOf(Lessons, levelIndex);
        manager.canplay(lesson < 0);
        if (lesson < 0) return;
        HowToPlayObjects.ShowOnly(lesson);
        HintCanvas.Open();
    }

    void CountPlay() => Stage.Prefs.Set($"{levelIndex}", Stage.Prefs.Int($"{levelIndex}") + 1);

    void FinishRound()
    {
        earnedCoinsPuzzleManager.MiniGameLevelCompleted(LevelCount, PuzzleId);
        for (int index = 0; index < LevelCount; index++)
        {
            Stage.Prefs.Delete($"{index}");
            walkThrough.Forget(index);
        }
    }
}
