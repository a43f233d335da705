using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Two pictures, and the differences to find between them in time. Once won it stays won for the level.</summary>
public sealed class SpotDifferenceManager : LevelPart
{
    // Shown together while the game is open.
    public SceneObject? SpotDifferenceCamera;
    public SceneObject SpotDifferenceGameObject = null!;
    public SceneObject? SpotDifferenceCanvas;

    /// <summary>Shown when the time is up.</summary>
    public SceneObject SpotDifferenceLoseCanvas = null!;

    public Button? BackButton;
    public Button? ResetButton;

    /// <summary>Fills up with what is found.</summary>
    public Picture? SpotDifferenceBar;

    public SpotDifferenceTimer SpotDifferenceTimer = null!;
    public int CurrentCount;

    /// <summary>Says at each opening what is to be done.</summary>
    public string Rule = "";

    /// <summary>How many differences win the game.</summary>
    public int TotalCount;

    /// <summary>What is found, in percent.</summary>
    public float ProgressValue;

    public List<Button> SpotButtons = [];
    public AudioManager? AudioManager;
    public Particles? CollectEffect;
    public bool IsCompleted;

    /// <summary>The pictures are alike. It comes again when a game that was won before is asked for, so that a level which is played once more goes on.</summary>
    public SceneEvent OnWon = new();

    public override bool IsLostByLeaving => !IsCompleted && CurrentCount > 0 && SpotDifferenceGameObject.ShownInScene;

    protected override void OnStarted()
    {
        SaveManager.LoadSpotDifferenceData(BaseLevelManager.GetFolderName());
        if (SaveManager.LevelSpotDifference.JSONSpotDifference.Contains(BaseLevelManager.CurrentLevelName)) IsCompleted = true;
        foreach (var spot in SpotButtons)
        {
            spot.Discreet = true;
            spot.OnClick.Add(() => OnDifferenceSpotted(spot));
        }
        BackButton.Alive()?.OnClick.Add(OnClickBackButton);
        ResetButton.Alive()?.OnClick.Add(OnClickResetButton);
    }

    public void SpotDifferenceOpen()
    {
        if (IsCompleted)
        {
            OnWon.Raise();
            return;
        }
        LookHere();
        SetShown(true);
        ZezaAudioManager.Instance?.PlayZoomShotOpenSound();
        SpotDifferenceLoseCanvas.Hide(); // It may have been left after a loss.
        SpotDifferenceReset();
        StartSpotDifferenceTimer();
        BaseLevelManager.ShowAlphaText(Rule);
    }

    /// <summary>Leaves the game; the clock stands still.</summary>
    public void SpotDifferenceClose()
    {
        CancelCalls(StartAgain);
        SpotDifferenceTimer.StopTimer();
        SetShown(false);
        ZezaAudioManager.Instance?.PlayZoomShotCloseSound();
    }

    void SetShown(bool value) => SetShown(value, SpotDifferenceCamera, SpotDifferenceGameObject, SpotDifferenceCanvas);

    // For those who make levels: the game without its clock.
    public void Debug_OpenSpotDiffForTesting() => SetShown(true);
    public void Debug_CloseSpotDiffForTesting() => SetShown(false);

    public void OnClickBackButton()
    {
        AudioManager.Alive()?.StartPlayingAudio(0);
        SpotDifferenceClose();
    }

    public void OnClickResetButton()
    {
        AudioManager.Alive()?.StartPlayingAudio(0);
        SpotDifferenceRestart();
    }

    /// <summary>Hides again what was found, and starts the clock in a moment.</summary>
    public void SpotDifferenceRestart()
    {
        SpotDifferenceReset();
        CancelCalls(StartAgain);
        After(1, StartAgain);
    }

    public void StartAgain()
    {
        SpotDifferenceLoseCanvas.Hide();
        StartSpotDifferenceTimer();
    }

    public void SpotDifferenceReset()
    {
        foreach (var spot in SpotButtons) spot.Object.Show();
        SpotDifferenceTimer.ResetTimer();
        CurrentCount = 0;
        SetProgress(0);
    }

    public void StartSpotDifferenceTimer() => SpotDifferenceTimer.StartTimer();

    public void OnDifferenceSpotted(Button spot)
    {
        if (IsCompleted) return;
        spot.Object.Hide();
        AudioManager.Alive()?.StartPlayingAudio(1);
        if (CollectEffect.Alive() is { } effect)
        {
            effect.Object.WorldAt = spot.Object.WorldAt;
            effect.Play();
        }
        if (++CurrentCount == TotalCount) OnSpotDifferenceCompleted();
        else SetProgress(ProgressValue + 100 / TotalCount); // whole percent: the last one fills what is left
    }

    void SetProgress(float percent)
    {
        ProgressValue = percent;
        SpotDifferenceBar.Alive()?.Fill = percent / 100;
    }

    public void OnSpotDifferenceCompleted()
    {
        AddCompletedSpotDifferenceSaveData();
        IsCompleted = true;
        SetProgress(100);
        SpotDifferenceTimer.StopTimer();
        After(1, () =>
        {
            SpotDifferenceClose();
            OnWon.Raise();
        });
    }

    public void AddCompletedSpotDifferenceSaveData()
    {
        var won = SaveManager.LevelSpotDifference.JSONSpotDifference;
        if (won.Contains(BaseLevelManager.CurrentLevelName)) return;
        won.Add(BaseLevelManager.CurrentLevelName);
        SaveManager.SaveSpotDifferenceData(BaseLevelManager.GetFolderName());
    }

    /// <summary>The time is up.</summary>
    public void OnTimerComplete() => SpotDifferenceLoseCanvas.Show();

    public override IEnumerable<string> Check()
    {
        if (TotalCount == 0 && SpotButtons.Count == 0) yield break; // a template for levels
        if (TotalCount < 1 || TotalCount > SpotButtons.Count) yield return $"TotalCount is {TotalCount}, but there are {SpotButtons.Count} differences to find";
    }
}
