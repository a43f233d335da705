using Orun_Plix;
using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tests;

/// <summary>Plays a level with the pointer alone, and does nothing but what the hint button points at.</summary>
sealed class HintFollower : IDisposable
{
    const float Patience = 60;

    readonly string folder = Directory.CreateTempSubdirectory("zeza-level-").FullName;
    readonly string scene;
    readonly List<string> done = [];
    Stage stage = null!;

    public HintFollower(string scene)
    {
        this.scene = scene;
        Begin();
    }

    /// <summary>What to do when something can be seen that no hint leads through, by its id, or by #copy/part.</summary>
    public Dictionary<string, Action> Games { get; } = [];

    /// <summary>Asked after every frame; true ends the game without a word to anybody, and starts it again.</summary>
    public Func<bool> Kills { get; set; } = () => false;

    public bool IsOver { get; private set; }
    /// <summary>How many steps were counted to the level's end, and how many there are.</summary>
    public float Steps { get; private set; }
    public float AllSteps { get; private set; }

    public int Hints { get; private set; }
    public int Restarts { get; private set; }

    BaseLevelManager Hub => stage.Find.First<BaseLevelManager>()!;
    BaseHintManager Guide => stage.Find.First<BaseHintManager>()!;

    /// <summary>The keys that the level's script has saved so far.</summary>
    public static IReadOnlyList<string> Keys => SaveManager.LevelData.customSave;

    /// <summary>Plays to the level's end.</summary>
    public void Play(int atMost = 200)
    {
        while (!IsOver)
        {
            if (done.Count > atMost) throw Stuck($"{atMost} steps don't lead to the end");
            try
            {
                Next();
            }
            catch (Killed)
            {
                Restarts++;
                stage.Dispose();
                Begin();
            }
        }
    }

    void Begin()
    {
        stage = Game.Begin(new StageOptions { Headless = true, DataFolder = folder });
        new Headless(stage).Open(scene);
        Hub.OnLevelCompleted.Add(() => (IsOver, Steps, AllSteps) = (true, Hub.ProgressManager.currentObjectCount, Hub.ProgressManager.totalObjectCount));
        stage.Find.First<ZezaDataManager>()!.AddGoldCoinCount(1000, 0);
    }

    void Next()
    {
        Until(() => IsOver || IsFree, "the level lets nobody act");
        if (IsOver) return;
        if (OwnGame is { } game)
        {
            done.Add("a game");
            game();
            return;
        }

        Hints++;
        Tap(Guide.HintButton!.Object);
Answer();
        Frames(2);
        if (Guide.HandGameObject.ShownInScene)
        {
            var (from, to) = FollowHand();
            done.Add($"drag {from} {to}");
            Drag(from, to);
        }
        else if (Guide.HintGameObject.ShownInScene)
        {
            done.Add($"tap {Guide.HintGameObject.CanvasAt} for clue {Guide.HintIndex}");
            Tap(Guide.HintGameObject.CanvasAt);
        }
        else if (OwnGame is null) throw Stuck("the hint shows nothing");
    }

    Action? OwnGame => Games.FirstOrDefault(game => Thing(game.Key) is { ShownInScene: true }).Value;

    // The hand glides twice from the item to its place.
    (Vec From, Vec To) FollowHand()
    {
        var hand = Guide.HandGameObject;
        var (from, to) = (hand.CanvasAt, hand.CanvasAt);
        Until(() =>
        {
            if ((hand.CanvasAt - from).Length > (to - from).Length) to = hand.CanvasAt;
            return !hand.ShownInScene;
        }, "the hand glides for ever");
        return (from, to);
    }

    bool IsFree => Hub.CanShowHint && !Hub.TaskManager.LevelPhone.LevelPhoneCanvas.ShownInScene && !stage.Find.All<Blocker>().Any(cover => cover.Active);

    /// <summary>The thing with an id, or a part of it: "drawer/key".</summary>
    public SceneObject? Thing(string path)
    {
        string[] steps = path.Split('/', 2);
        var thing = stage.Find.Objects(hiddenToo: true).FirstOrDefault(thing => thing.Id == steps[0]);
        return steps.Length == 1 ? thing : thing?.Find(steps[1]) ?? thing?.Tree().FirstOrDefault(below => below.Id == steps[1]);
    }

    /// <summary>Says yes if the game asks whether to pay.</summary>
    public void Answer()
    {
        if (Thing("question") is { ShownInScene: true } question) Tap(question.Find("page/yes")!);
    }

    public void Tap(SceneObject thing) => Tap(thing.CanvasAt);

    public void Tap(Vec at)
    {
        stage.Pointer.Move(at);
        Frame();
        stage.Pointer.Press(at);
        Frames(3);
        stage.Pointer.Release(at);
        Frames(2);
    }

    public void Drag(Vec from, Vec to)
    {
        stage.Pointer.Move(from);
        Frame();
        stage.Pointer.Press(from);
        for (int i = 0; i <= 15; i++)
        {
            stage.Pointer.Move(Vec.Lerp(from, to, i / 15f));
            Frame();
        }
        stage.Pointer.Release(to);
        Frames(2);
    }

    /// <summary>Plays on until something has come true. Whoever speaks meanwhile is asked to be brief.</summary>
    public void Until(Func<bool> comesTrue, string otherwise)
    {
        for (double end = stage.Time.RealNow + Patience; !comesTrue();)
        {
            if (stage.Time.RealNow > end) throw Stuck(otherwise);
            if (Thing("talk") is { ShownInScene: true } talk)
            {
                Frames(20);
                foreach (string way in (string[])["skip", "close"])
                    if (talk.Find($"page/{way}") is { ShownInScene: true } button) Tap(button);
            }
            Frame();
        }
    }

    Exception Stuck(string why) => new InvalidOperationException(
        $"{why}, in room {Hub.CurrentBGIndex}; keys: {string.Join(' ', Keys)}; done last: {string.Join("; ", done.TakeLast(8))}; covers: {string.Join(", ", stage.Find.All<Blocker>().Where(c => c.Active))}");

    public void Frames(int count)
    {
        for (int i = 0; i < count; i++) Frame();
    }

    void Frame()
    {
        stage.Frame();
        if (Kills()) throw new Killed();
    }

    public void Dispose()
    {
        stage.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    sealed class Killed : Exception;
}
