using System.Collections;
using System.Globalization;
using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_403;

/// <summary>The apple chute: three apples fall over boards and through gates, and must fill a basket, three times.</summary>
public sealed class L8QivPuzzManager : PuzzleFamily
{
    const int FirstApples = 3;
    const float LoadSeconds = 0.15f, LookSeconds = 1, ApplesApart = 28, BucketReach = 90;

    readonly List<SceneObject> objPool = [];
    Tween? beckoning;

    public List<ChuteStage> stages = [];

    /// <summary>Its copies lie in <see cref="Apples"/>.</summary>
    public required Template Apple;
    public required SceneObject Apples;

    /// <summary>The most apples that any stage can make.</summary>
    public int PoolSize;

    /// <summary>Shows how many apples lie in the basket.</summary>
    public required Label Tally;

    /// <summary>The key that fills the bucket again. It is there once apples have left that, and beckons when all are down and are too few.</summary>
    public required SceneObject Refill;

    /// <summary>The running stage, from 1.</summary>
    public int stageCount { get; private set; } = 1;

    /// <summary>So many apples are in play: the first ones of the pool.</summary>
    public int objCount { get; private set; }

    public int objDetect => objPool.Take(objCount).Count(apple => Running.Basket.Contains(apple.WorldAt));

    ChuteStage Running => stages[stageCount - 1];

    protected override float EndSeconds => 0;

    protected override void SetUp()
    {
        for (int i = 0; i < PoolSize; i++) objPool.Add(Apple.Copy(Apples, apple => apple.Hide()));
        foreach (var gate in Object.GetInChildren<L8QivPuzzTrigger>(hiddenToo: true)) gate.Chute = this;
        foreach (var board in Object.GetInChildren<L8QivPuzzRotate>(hiddenToo: true)) board.Hold(MayAct, () => CanPlay, () => SoundDrag(PuzzleSound.Move));
    }

    protected override void SetBack()
    {
        stageCount = 1;
        Play(NextStage());
    }

    protected override void LayOutSolved() => stages.ForEach(stage => stage.lockObj.Hide());

    /// <summary>Fills the bucket again; the boards stay as they are.</summary>
    public void StageReset()
    {
        if (MayAct()) Play(NextStage());
    }

    /// <summary>The arrows beside the bucket tip it as a tap on its ends does.</summary>
    public void TipBucket(bool left)
    {
        if (!MayAct()) return;
        Running.Bucket.Tip(left);
        Sound(PuzzleSound.Move);
    }

    IEnumerator NextStage()
    {
        Keep(0);
        foreach (var (place, stage) in stages.Index())
        {
            stage.Board.Shown = stage == Running;
            stage.lockObj.Shown = place >= stageCount - 1;
        }
        foreach (var gate in Running.Board.GetInChildren<L8QivPuzzTrigger>(hiddenToo: true)) gate.Arm();
        Running.Bucket.SetBack();
        yield return Wait.Seconds(LoadSeconds); // A bucket that is still swinging back would throw them out.
        for (int i = -1; objCount < FirstApples; i++) Add(Running.Bucket.Object.ToWorld(new Vec(i * ApplesApart, 0)), Vec.Zero);
    }

    bool HasLeftBucket(SceneObject apple) => Running.Bucket.Object.FromWorld(apple.WorldAt).Length > BucketReach;

    protected override void OnFrame()
    {
        int inBasket = objDetect;
        Refill.Shown = objPool.Take(objCount).Any(HasLeftBucket);
        Tally.Text = string.Create(CultureInfo.InvariantCulture, $"{inBasket} / {Running.winCount}");
        if (!CanPlay) return;
        if (inBasket >= Running.winCount) Play(Filled());
        else if (inBasket == objCount && beckoning is not { Done: false }) beckoning = Refill.Punch(0.15f, LookSeconds);
    }

    IEnumerator Filled()
    {
        Running.lockObj.Hide();
        if (stageCount == stages.Count)
        {
            Solve();
            yield break;
        }
        PlaySound(1);
        stageCount++;
        yield return NextStage();
    }

    internal bool IsApple(SceneObject thing) => objPool.Contains(thing);

    /// <summary>Brings more apples into play, where one has just left a gate.</summary>
    internal void IncreaseCount(int generate, SceneObject detect)
    {
        // Apples in the very same place would stand on each other for ever.
        for (int i = 0; objCount < Math.Min(generate, objPool.Count); i++)
            Add(detect.WorldAt + new Vec((i % 5 - 2) * 0.07f + 0.03f, -i / 5 * 0.05f), detect.Get<Body>()!.Velocity * 0.5f);
    }

    /// <summary>Takes the apples that came last out of play.</summary>
    internal void Keep(int count)
    {
        objCount = Math.Max(0, count);
        foreach (var apple in objPool.Skip(objCount)) apple.Hide();
    }

    void Add(Vec place, Vec speed)
    {
        var apple = objPool[objCount++];
        var body = apple.Get<Body>()!;
        apple.WorldAt = place;
        apple.Turn = 0;
        body.Velocity = speed;
        body.Spin = 0;
        apple.Show();
    }
}
