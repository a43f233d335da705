using System.Collections;
using Zeza.Engine;

namespace Zeza_Common.Earn_Coins_P1;

/// <summary>The kinds of faces; each lasts ten levels.</summary>
public enum RandomCatagory { NumberOnly, ColorOnly, NumberColorOnly, SymbolOnly, SymbolColorOnly }

/// <summary>The game of pairs: cards are turned two at a time, and stay open when they are alike.</summary>
public sealed class Manager : Component
{
    const int Stages = 10;
    const float LookSeconds = 2.2f, ResetSeconds = 0.5f, Breath = 0.1f;

    public required EarnedCoinsPuzzleManager earnedCoinsPuzzleManager;

    /// <summary>A wrong pair closes every card, the found ones too.</summary>
    public bool isHard;

    /// <summary>One for each of ten levels; then they begin again.</summary>
    public List<CardLayout> Layouts = [];

    /// <summary>The faces of each kind; a game with fewer kinds goes on with its last.</summary>
    public List<CardFaces> Faces = [];

    /// <summary>After this level comes the first; 0 if there is no end.</summary>
    public int LastLevel;

    /// <summary>Up to this level the kinds of faces take turns.</summary>
    public int LastOrderedLevel = 100;

    /// <summary>Is copied onto the table, whose size is the room that a layout may take.</summary>
    public required Template Card;
    public required SceneObject Table;

    /// <summary>The picture that <see cref="Test"/> lays on all cards.</summary>
    public Image? defaut;

    public required Label text;
    public required Hand Hand;

    /// <summary>Its clips: a tap, a turn, a pair, no pair, the deal.</summary>
    public required SoundSource audioSource;

    /// <summary>The last card is being turned; the level's index from 0 is handed on.</summary>
    public SceneEvent<int> OnWon = new();

    /// <summary>A wrong pair has undone the found ones.</summary>
    public SceneEvent OnForgotten = new();

    /// <summary>What was tapped while a wrong pair lay open; it is turned once that is closed.</summary>
    Point? next;

    Point? firstPoint;
    bool isRotating, isReseting, hasLooked = true, teaching = true;

    public int LevelId { get; private set; } = 1;
    public List<Point> Cards { get; } = [];
    public bool CanTurn => !isRotating && !isReseting;
    bool IsSolved => Cards.TrueForAll(card => card.isOpened);

    /// <summary>Those of this level.</summary>
    public int WrongPairs { get; private set; }

    public RandomCatagory randomCatagory =>
        LevelId > LastOrderedLevel ? RandomCatagory.SymbolColorOnly : (RandomCatagory)((LevelId - 1) / Stages % 5);

    CardLayout Layout => Layouts[(LevelId - 1) % Stages];
    List<Image> FacesOfKind => Faces[Math.Min((int)randomCatagory, Faces.Count - 1)].Images;

    public override IEnumerable<string> Check()
    {
        if (Layouts.Count != Stages) yield return $"expected {Stages} layouts";
        foreach (var layout in Layouts.Where(layout => layout.Count % 2 != 0 || layout.Count == 0))
            yield return $"{layout.Count} cards make no pairs";
        int pairs = Layouts.Select(layout => layout.Count / 2).DefaultIfEmpty().Max();
        if (Faces.Count == 0 || Faces.Exists(kind => kind.Images.Distinct().Count() < pairs))
            yield return $"expected {pairs} different faces of each kind";
    }

    protected override void OnStarted() => SetLevel(earnedCoinsPuzzleManager.GetCurrentEarnedCoinsPuzzleState());

    /// <summary>Goes on to the next level.</summary>
    public void ChangeState()
    {
        SetLevel(LevelId + 1);
        earnedCoinsPuzzleManager.SaveCurrentEarnedCoinsPuzzleState(LevelId);
    }

    /// <summary>Deals another of the ten layouts, counted from 0, with the same kind of faces.</summary>
    public void SetStage(int stage) => SetLevel((LevelId - 1) / Stages * Stages + stage + 1);

    /// <summary>Shows an author how a picture looks on the cards.</summary>
    public void Test()
    {
        foreach (var card in Cards) card.Face.Image = card.Back.Get<Picture>()!.Image = defaut;
    }

    // A scene may call these; this game has nothing to do then.
    public void Home() { }
    public void Teste() { }
    public void InvokeUIUpdate() { }

    void SetLevel(int level)
    {
        StopRoutines();
        LevelId = level < 1 || LastLevel > 0 && level > LastLevel ? 1 : level;
        firstPoint = null;
        next = null;
        hasLooked = true;
        isRotating = false;
        isReseting = false;
        WrongPairs = 0;
        text.Text = $"{LevelId}";
        foreach (var card in Cards) card.Leave();
        Cards.Clear();
        Deal();
        if (teaching) Hand.Tap(Table.ToWorld(Cards[0].Place));
    }

    void Deal()
    {
        Image[] faces = [.. FacesOfKind.Distinct().OrderBy(_ => Stage.Chance.Next()).Take(Layout.Count / 2)];
        foreach (int card in Enumerable.Range(0, Layout.Count).OrderBy(_ => Stage.Chance.Next()))
            Cards.Add(Card.Copy<Point>(Table, copy => copy.Get<Point>()!.Begin(this, card / 2 + 1, faces[card / 2])));
        var (places, scale) = Layout.Fit(Cards[0].Object.Size, Table.Size);
        foreach (var (number, card) in Cards.Index()) card.Arrive(places[number], scale, delay: number * 0.5f / Cards.Count);
        audioSource.PlayOneShot(4);
    }

    protected override void OnFrame()
    {
        if (!CanTurn || next is not { } card) return;
        next = null;
        if (!card.isOpened) Turn(card);
    }

    /// <summary>A card was tapped while others turn, which counts for nothing unless a wrong pair lies open: of that the player has seen enough.</summary>
    internal void TurnNext(Point card)
    {
        if (hasLooked || card.isOpened && Stage.Pointer.IsDoublePress) return;
        hasLooked = true;
        next = card;
    }

    internal void Turn(Point card)
    {
        audioSource.PlayOneShot(0);
        StartRoutine(Turning(card));
    }

    IEnumerator Turning(Point card)
    {
        isRotating = true;
        Hand.Rest();
        audioSource.PlayOneShot(1);
        var opening = card.Open();
        if (IsSolved) OnWon.Raise(LevelId - 1);
        yield return opening;
        if (firstPoint is { } first) yield return WinCheck(first, card);
        else Hold(card);
        yield return Wait.Seconds(Breath);
        if (IsSolved && !isReseting) ShowWin();
        yield return Wait.Seconds(Breath);
        isRotating = false;
    }

    // Until the first pair is found, the hand shows the partner too: that is the whole rule.
    void Hold(Point card)
    {
        firstPoint = card;
        if (teaching && LevelId == 1) Hand.Tap(Cards.First(other => other != card && other.id == card.id).Object.WorldAt);
    }

    void ShowWin()
    {
        foreach (var (number, card) in Cards.Index()) After(number * 0.6f / Cards.Count, card.Hop);
        earnedCoinsPuzzleManager.ShowWin();
    }

    // A wrong pair is there to be learnt.
    Wait Look(Point first, Point second)
    {
        audioSource.PlayOneShot(3);
        first.ShakeHead();
        second.ShakeHead();
        hasLooked = false;
        double enough = Stage.Time.Now + LookSeconds;
        return Wait.Until(() => hasLooked |= Stage.Time.Now >= enough);
    }

    IEnumerator WinCheck(Point first, Point second)
    {
        firstPoint = null;
        if (first.id == second.id)
        {
            teaching = false;
            if (!IsSolved) audioSource.PlayOneShot(2); // The last pair is answered by the win.
            first.Hop();
            second.Hop();
            yield break;
        }
        WrongPairs++;
        yield return Look(first, second);
        isReseting = true;
        StartRoutine(EndReset());
        foreach (var card in isHard ? Cards : [first, second]) card.Close();
        if (isHard) OnForgotten.Raise();
    }

    IEnumerator EndReset()
    {
        yield return Wait.Seconds(ResetSeconds);
        isReseting = false;
    }
}
