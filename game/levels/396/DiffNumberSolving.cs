using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_396;

/// <summary>For one place of a code the picture of each digit.</summary>
public sealed class DiffNumber
{
    public List<SceneObject> Numbers = [];
}

/// <summary>The lock of the iron door: four digits, pressed one after the other and then tried.</summary>
/// <remarks>Of the host's sounds a digit makes 1, a wrong code 2 and the open lock 3.</remarks>
public sealed class DiffNumberSolving : BasePuzzle
{
    const int Places = 4, OwnZoomShot = 10;

    readonly List<int> typed = [];
    Tween? refusal;

    public required SolvingManager SolvingManager;

    /// <summary>The places of the code.</summary>
    public List<DiffNumber> DiffNumbers = [];

    /// <summary>The right code, for who skips it.</summary>
    public List<SceneObject> WinNumbers = [];

    /// <summary>Said to who types the code as it is read through the glass, from its wrong side.</summary>
    public string MirroredText = "";

    /// <summary>Tries the code.</summary>
    public required SceneObject LockButton;
    public required SceneObject Lock;
    public required SceneObject UnLock;

    /// <summary>The place that the next digit fills.</summary>
    public int ClickIndex { get; private set; }

    /// <summary>How many digits were right.</summary>
    public int WinIndex { get; private set; }

    /// <summary>The player has seen the code; before that no digit can be pressed.</summary>
    public bool isClueViewed { get; set; }

    protected override bool BeginsAnew => true;
    protected override ActivityHost Host => SolvingManager;
    protected override bool IsSolved => CheckLock();

    bool CanClick => CanPlay && isClueViewed;

    /// <summary>A digit was pressed; <see cref="WinClick"/> follows.</summary>
    public void OnClickTile(int index)
    {
        if (!CanClick) return;
        Begin();
        if (ClickIndex >= Places) ResetNumbers();
        typed.Add(index);
        PlaySound(1);
        var digit = DiffNumbers[ClickIndex].Numbers[index];
        digit.Show();
        digit.Scale = new Vec(0.7f, 0.7f);
        digit.ScaleTo(1, 0.2f).With(Ease.OutBack);
    }

    /// <summary>Tells at which place of the code the digit is right.</summary>
    public void WinClick(int index)
    {
        if (!CanClick) return;
        if (index == ClickIndex) WinIndex++;
        ClickIndex++;
    }

    public bool CheckLock() => WinIndex >= Places;

    /// <summary>Tries the code.</summary>
    public override void CheckWin()
    {
        if (!CanClick) return;
        if (CheckLock())
        {
            PlaySound(3);
            Lock.Hide();
            UnLock.Show();
            base.CheckWin();
            return;
        }
        PlaySound(2);
        if (refusal is not { Done: false }) refusal = Lock.Shake(new Vec(6, 0), 0.3f, swings: 3);
        if (IsMirrored) SolvingManager.BaseLevelManager.ShowAlphaText(MirroredText);
        ResetNumbers();
    }

    bool IsMirrored => WinNumbers.Select((digit, place) => DiffNumbers[place].Numbers.IndexOf(digit)).Reverse().SequenceEqual(typed);

    public void ResetNumbers()
    {
        foreach (var digit in DiffNumbers.SelectMany(place => place.Numbers)) digit.Hide();
        typed.Clear();
        ClickIndex = WinIndex = 0;
    }

    protected override void SetBack() => ResetNumbers();

    protected override void ShowSolved()
    {
        ResetNumbers();
        foreach (var digit in WinNumbers) digit.Show();
    }

    protected override void Save()
    {
        SolvingManager.BaseLevelManager.ZoomShotManager.RemoveClickToZoomShot(OwnZoomShot);
        base.Save();
    }

    public override IEnumerable<string> Check() => DiffNumbers.Count == Places ? [] : [$"a code has {Places} places, not {DiffNumbers.Count}"];
}
