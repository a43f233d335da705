using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_408;

/// <summary>The game of the cart: it shows a sign and wants it back, before the tube is empty. Five right answers more than wrong ones fill its card.</summary>
public sealed class JoyStickGame_408 : PuzzleFamily
{
    const int FullCard = 5;
    const float SignSeconds = 3, FirstPause = 1, Pause = 1.5f, CardSeconds = 0.25f, Wiggle = 35, WiggleSeconds = 0.05f;

    /// <summary>The signs that it can show.</summary>
    public List<SceneObject> allImages = [];

    /// <summary>The buttons, each at the place of its sign.</summary>
    [AsLongAs(nameof(allImages))]
    public List<Button> gameObjectsList = [];

    /// <summary>The card, and the tube that runs out.</summary>
    public required Picture cartSlider, displaySlider;

    public required SceneObject joystick;

    Vec[] places = [];
    float tubeLeft, pauseLeft;
    int lastSign = -1;
    Tween? filling;

    /// <summary>How many holes the card has.</summary>
    public int Holes { get; private set; }

    /// <summary>The place of the sign that is asked for.</summary>
    public int currentDisplayId { get; private set; } = -1;

    /// <summary>The sign has been answered, or none has been shown yet.</summary>
    public bool isSelected => pauseLeft > 0;

    private protected override (string, string) Effects => ("wood_knock", "item_right");

    protected override bool StaysWhenSkipped => true;
    protected override bool PressSoundsOn => true;
    protected override float EndSeconds => 0.7f;

    protected override bool IsSolved => Holes == FullCard;

    protected override void SetUp()
    {
        places = [.. gameObjectsList.Select(button => button.Object.At)];
        foreach (var (sign, button) in gameObjectsList.Index()) Bind(button, () => SelectSymble(sign));
    }

    protected override void SetBack()
    {
        filling?.Kill();
        (Holes, cartSlider.Fill) = (0, 0);
        BeginAsking();
    }

    // The card stays as it is, but nobody has to answer what he can't see.
    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (!IsWin) BeginAsking();
    }

    void BeginAsking()
    {
        Wait(FirstPause);
        Show(-1);
    }

    protected override void LayOutSolved()
    {
        filling?.Kill();
        Holes = FullCard;
        cartSlider.Fill = 1;
        Show(-1);
    }

    protected override void ShowWon()
    {
        base.ShowWon();
        displaySlider.Fill = 0;
    }

    void Wait(float seconds) => (pauseLeft, displaySlider.Fill) = (seconds, 0);

    void Show(int sign)
    {
        currentDisplayId = sign;
        allImages.ShowOnly(sign);
    }

    // While something lies over it, its clock stands still.
    protected override void OnFrame()
    {
        if (!CanPlay) return;
        if (isSelected)
        {
            pauseLeft -= Stage.Time.Delta;
            if (!isSelected) RestartDisplay();
            return;
        }
        tubeLeft -= Stage.Time.Delta;
        displaySlider.Fill = MathF.Max(tubeLeft / SignSeconds, 0);
        if (tubeLeft > 0) return;
        Punch(-1);
        RestartDisplay();
    }

    void RestartDisplay()
    {
        int[] others = [.. Enumerable.Range(0, allImages.Count).Where(sign => sign != lastSign)];
        lastSign = Stage.Chance.GetItems(others, 1)[0];
        Show(lastSign);
        Sound(PuzzleSound.Wrong); // The rattle of the card, which it does for each.
        joystick.Sequence().Next(joystick.TurnTo(Wiggle, WiggleSeconds)).Next(joystick.TurnTo(-Wiggle, WiggleSeconds)).Next(joystick.TurnTo(0, WiggleSeconds));
        Stage.Chance.Shuffle(places);
        foreach (var (button, place) in gameObjectsList.Zip(places)) button.Object.At = place;
        tubeLeft = SignSeconds;
    }

    public void SelectSymble(int sign)
    {
        if (isSelected || !MayAct()) return;
        bool right = sign == currentDisplayId;
        Sound(PuzzleSound.Press);
        Sound(right ? PuzzleSound.Move : PuzzleSound.Wrong);
        Punch(right ? 1 : -1);
        Wait(Pause);
        Settle();
    }

    void Punch(int holes)
    {
        Holes = Math.Clamp(Holes + holes, 0, FullCard);
        filling?.Kill();
        filling = this.Tween(() => cartSlider.Fill, fill => cartSlider.Fill = fill, (float)Holes / FullCard, CardSeconds);
    }
}
