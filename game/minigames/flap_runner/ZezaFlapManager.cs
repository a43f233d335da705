/*
 * Runs a flight from take-off to crash and raises its stages. resetGame puts the moth back and
 * clears the sky; StartBird lets it go, and RbFreezeX then allows flaps and starts the spawn loop.
 * ZezaFlapIdentity reports stars to IncreaseCoinCount, hits to GameOver, and things that have left
 * to CheckPool. When a stage is due, stopPooling holds back new things until the sky is empty, and
 * CheckPool then sets the next speed.
 */
using System.Collections;
using Zeza.Engine;

namespace Zeza_Common.Earn_Coins_P6;

/// <summary>The night post: a moth flaps over the roofs and gathers stars, ever faster, until it flies into something.</summary>
public sealed partial class ZezaFlapManager : Component
{
    const int FlapSound = 0, CoinSound = 1, HitSound = 2, LastStage = 12;
    const float SpawnSeconds = 8;

    static readonly Vec besideMoth = new(3, -0.4f);

    static readonly PerRun<ZezaFlapManager?> instance = new(() => null);

    public static ZezaFlapManager? Instance => instance.Value.Alive();

    public required EarnedCoinsPuzzleManager earnCoinManager;

    /// <summary>Its clips: a flap, a star, a hit.</summary>
    public required SoundSource Sounds;

    public required Moth Bird;
    public required SceneObject startPos, tapButton;
    public required Hand Hand;
    public float jumpForce = 6;

    /// <summary>Their children take turns; each comes in at its pool's x, at most coinY above or below the middle.</summary>
    public required SceneObject coinPool, obstaclePool;
    public float coinY = 1;
    public int obstacleSpawnRate = 1, coinsPerStage = 3;
    public List<float> speedStages = [];

    public required Label coinText;
    public required Particles CoinEffect;

    /// <summary>
    /// StartBird sets running at once, while canClick follows only after the take-off; jump is a
    /// wish that waits for the next fixed step.
    /// </summary>
    bool running, jump, stopPooling;
    List<Picture> cause = [];
    Tween? clearing;

    public bool canClick { get; private set; }
    public int coinCount { get; private set; }
    public int currentStage { get; private set; }
    public int coinCurrentCount { get; private set; }
    public int obstacleCurrentCount { get; set; }
    public Body playerRb => Bird.Get<Body>()!;

    IEnumerable<SceneObject> Pooled => coinPool.Children.Concat(obstaclePool.Children);

    public override IEnumerable<string> Check()
    {
        // Both rates stand to the right of a %, where 0 would throw, and a take-off reads
        // speedStages[currentStage].
        if (speedStages.Count == 0 || obstacleSpawnRate < 1 || coinsPerStage < 1) yield return "expected speeds, and rates of 1 or more";
    }

    protected override void OnCreated() => instance.Value = this;

    protected override void OnStarted()
    {
        musicAudio.StartPlayingAudio(0);
        resetGame();
        Hand.Tap(startPos.WorldAt + besideMoth);
    }

    public void resetGame()
    {
        StopRun();
        clearing?.Finish();
        clearing = this.Sequence().Next(obstaclePool.FadeTo(0, 0.2f)).Beside(coinPool.FadeTo(0, 0.2f)).Then(() =>
        {
            foreach (var thing in Pooled) thing.Hide();
            obstaclePool.Alpha = coinPool.Alpha = 1;
        });
        Blame(null);
        coinCount = 0;
        coinText.Text = "0";
        mainParaSpeed = 0.2f;
        Bird.Object.WorldAt = startPos.WorldAt;
        playerRb.Velocity = Vec.Zero;
        playerRb.FreezeX = true;
        playerRb.FreezeY = true;
        Bird.Recover();
        tapButton.Show();
    }

    public void StartBird()
    {
        if (running) return;
        running = true;
        // The last reset may still be fading the pools; the hiding at its end would else take away
        // what this flight spawns.
        clearing?.Finish();
        Hand.Rest();
        StartRoutine(RbFreezeX());
    }

    IEnumerator RbFreezeX()
    {
        playerRb.FreezeX = playerRb.FreezeY = false;
        yield return Wait.Seconds(0.1f);
        tapButton.Hide();
        stopPooling = false;
        // The take-off itself is a first flap, so the moth rises without a second press.
        jump = true;
        canClick = true;
        mainParaSpeed = speedStages[currentStage];
        parallaxSpeed = 2;
        StartRoutine(InitialSpawnInterval());
    }

    /// <summary>
    /// The |= keeps a flap that is already waiting; several presses between two fixed steps become
    /// one flap.
    /// </summary>
    public void Flap() => jump |= canClick;

    protected override void OnFixedStep()
    {
        if (!jump) return;
        (jump, playerRb.Velocity) = (false, new Vec(0, jumpForce));
        Sounds.PlayOneShot(FlapSound);
        Bird.Flap();
    }

    IEnumerator InitialSpawnInterval()
    {
        while (!stopPooling)
        {
            // With a rate of 2 and four stars in the pool: star, star, obstacle, star, star,
            // obstacle. The 0 of a new flight is left out, so a star comes first.
            if (coinCurrentCount != 0 && coinCurrentCount % obstacleSpawnRate == 0)
            {
                SpawnObstacle();
                yield return Wait.Seconds(SpawnSeconds);
            }
            SpawnCoin();
            yield return Wait.Seconds(SpawnSeconds);
        }
    }

    public void SpawnObstacle() => obstacleCurrentCount = Spawn(obstaclePool.Children, obstacleCurrentCount);
    public void SpawnCoin() => coinCurrentCount = Spawn(coinPool.Children, coinCurrentCount);

    int Spawn(IReadOnlyList<SceneObject> things, int next)
    {
        // With 4 children, a count of 4 wraps to 0, takes the first again and gives back 1. The
        // pool must not be empty, and a child still in flight is taken without a check.
        next %= things.Count;
        var thing = things[next];
        thing.WorldAt = new Vec(thing.Parent!.WorldAt.X, (Stage.Chance.NextSingle() * 2 - 1) * coinY);
        foreach (var part in thing.Children) part.Show(); // also the stars that were gathered there
        thing.Show();
        thing.Get<ZezaFlapIdentity>()!.CanMove(Near.Speed * mainParaSpeed);
        return next + 1;
    }

    public void IncreaseCoinCount(SceneObject coin)
    {
        if (tapButton.Shown) return; // What is left of the last flight is just being cleared away.
        Sounds.PlayOneShot(CoinSound);
        coinText.Text = $"{++coinCount}";
        earnCoinManager.GiveCoinsRuntime(1, coin);
        // With 3 stars a stage, the 3rd and the 6th raise it; with 5 speeds it stays at 4, the
        // last index.
        if (coinCount % coinsPerStage == 0 && currentStage < Math.Min(LastStage, speedStages.Count - 1))
            (currentStage, stopPooling) = (currentStage + 1, true);
        CoinEffect.Object.WorldAt = coin.WorldAt;
        CoinEffect.Play();
        coin.Hide();
        After(0.5f, CheckPool);
    }

    /// <summary>Begins the next stage, if one is due and the sky is empty; after a hit nothing flies in it before the next start.</summary>
    public void CheckPool()
    {
        if (!stopPooling) return;
        // The spawn loop may be in the middle of its wait: left alone, it could wake when
        // stopPooling is false again and spawn beside the new loop.
        StopRoutines();
        if (Pooled.Any(thing => thing.Shown)) return;
        ChangeDayAndNight();
        (stopPooling, mainParaSpeed) = (false, speedStages[currentStage]);
        if (canClick) StartRoutine(InitialSpawnInterval());
    }

    /// <param name="hit">What the moth flew into, if it did.</param>
    public void GameOver(SceneObject? hit = null)
    {
        // During the take-off and after the first hit, contacts count for nothing, so a crash
        // shows the panel once.
        if (!canClick) return;
        StopRun();
        (mainParaSpeed, parallaxSpeed) = (0, 0);
        Sounds.PlayOneShot(HitSound);
        Bird.Crash();
        Blame(hit);
        earnCoinManager.ShowCurrentPuzzleRestartPanel();
    }

    /// <summary>Lets what the moth flew into glow; what has no picture of its own are the roofs.</summary>
    void Blame(SceneObject? hit)
    {
        // cause remembers what glows, so a call with null just puts the last glow out.
        foreach (var thing in cause) thing.Glow = null;
        cause = hit is null ? [] : hit.Get<Picture>() is { } own ? [own] : [.. Near.Tiles.SelectMany(roofs => roofs.GetInChildren<Picture>(hiddenToo: true))];
        foreach (var thing in cause) thing.Glow = new Colour(1, 0.45f, 0.3f);
    }

    /// <summary>
    /// Leaves coinCount alone, so the stars stay in sight after a crash until resetGame sets them
    /// to 0.
    /// </summary>
    void StopRun()
    {
        StopRoutines();
        CancelCalls();
        running = false;
        jump = false;
        canClick = false;
        stopPooling = true;
        coinCurrentCount = 0;
        obstacleCurrentCount = 0;
        currentStage = 0;
    }
}
