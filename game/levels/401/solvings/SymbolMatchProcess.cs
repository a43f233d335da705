using System.Collections;
using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_401;

/// <summary>Signs of the notebook are looked up in a code book; for each that is found a pen writes its letter into the next free slot.</summary>
public sealed class SymbolMatchProcess : PuzzleFamily
{
    const float PenSeconds = 0.6f;

    // The numbers of the matched pairs, slot by slot.
    readonly List<int> written = [];
    SignPair? chosen;
    int page;

    public List<SignPair> Pairs = [];

    /// <summary>The signs of the code book that aren't in the notebook.</summary>
    public List<Button> OtherPapers = [];

    /// <summary>The pages of the code book.</summary>
    public List<SceneObject> Papers = [];

    [AsLongAs(nameof(Pairs))]
    public List<LetterSlot> Slots = [];

    /// <summary>Is put on the slot, and writes the letter at the trigger of its pair.</summary>
    public required Animator Pen;

    /// <summary>The key of what is said when a paper is tapped before any sheet.</summary>
    public string SheetFirstText = "";

    protected override float EndSeconds => 0;
    protected override PuzzleSound? Silent => PuzzleSound.Wrong;
    protected override bool IsSolved => written.Count == Pairs.Count;

    /// <summary>What says in the level's record that a slot has a letter.</summary>
    public static string KeyOf(int slot, int letter) => FormattableString.Invariant($"LetterOrdersStore{slot}{letter}");

    protected override void SetUp()
    {
        foreach (var pair in Pairs)
        {
            Bind(pair.Sheet, () => TapSheet(pair));
            Bind(pair.Paper, () => TapPaper(pair));
            Grip.Of(pair.Sheet.Object, _ => CanPlay, hold: null, e => DragOut(pair, e));
        }
        foreach (var paper in OtherPapers) Bind(paper, () => TapPaper(null));
    }

    protected override void SetBack()
    {
        written.Clear();
        TurnTo(0);
        Choose(null);
    }

    protected override void LayOutSolved()
    {
        int SlotOf(int letter) =>
            Enumerable.Range(0, Slots.Count).FirstOrDefault(slot => BaseLevelManager.IsKeySaved(KeyOf(slot, letter)), letter);
        written.Clear();
        written.AddRange(Enumerable.Range(0, Pairs.Count).OrderBy(SlotOf));
        Choose(null);
    }

    /// <summary>Begins anew, and forgets the letters that were saved.</summary>
    public void Resetfun()
    {
        Restart();
        foreach (int slot in Enumerable.Range(0, Slots.Count))
            for (int letter = 0; letter < Pairs.Count; letter++)
            {
                string key = KeyOf(slot, letter);
                if (BaseLevelManager.IsKeySaved(key)) BaseLevelManager.RemoveCustomStringFromSaveData(key);
            }
    }

    public void PaperMoveFront() => Leaf(1);
    public void PaperMoveBack() => Leaf(-1);

    void Leaf(int by)
    {
        PlayEffect("book_page");
        TurnTo(Math.Clamp(page + by, 0, Papers.Count - 1));
    }

    void TurnTo(int next)
    {
        page = next;
        Papers.ShowOnly(page);
    }

    // With one chosen, any other takes the choice back.
    void TapSheet(SignPair pair)
    {
        if (!MayAct()) return;
        if (chosen is not null) Choose(null);
        else if (!written.Contains(Pairs.IndexOf(pair)))
        {
            Sound(PuzzleSound.Press);
            Choose(pair);
        }
    }

    // A sign that is dragged to one of the code book is looked up like one that is tapped first. One that never left its sheet was tapped by a hand that slips.
    void DragOut(SignPair pair, PointerEvent e)
    {
        if (e.Dragged is null || Stage.Pointer.Under(e.At)?.Get<Button>() is not { } paper) return;
        var found = Pairs.Find(other => other.Paper == paper);
        if (paper == pair.Sheet) TapSheet(pair);
        if ((found is null && !OtherPapers.Contains(paper)) || written.Contains(Pairs.IndexOf(pair)) || !MayAct()) return;
        Choose(pair);
        TapPaper(found);
    }

    void TapPaper(SignPair? pair)
    {
        if (!MayAct()) return;
        if (chosen is null) BaseLevelManager.ShowAlphaText(SheetFirstText);
        else if (chosen == pair) Play(Write(Pairs.IndexOf(pair)));
        else
        {
            Refuse(chosen.Sheet.Object);
            Choose(null);
        }
    }

    IEnumerator Write(int letter)
    {
        Sound(PuzzleSound.Press);
        Pairs[letter].PaperGlow.Show();
        Pen.Object.WorldAt = Slots[written.Count].Place.WorldAt;
        Pen.Trigger(Pairs[letter].Written);
        Slots[written.Count].OnWritten.Raise(letter);
        yield return Wait.Seconds(PenSeconds);
        written.Add(letter);
        Choose(null);
    }

    void Choose(SignPair? sheet)
    {
        chosen = sheet;
        foreach (var (letter, pair) in Pairs.Index())
        {
            int slot = written.IndexOf(letter);
            pair.Letter.Shown = pair.PaperGlow.Shown = slot >= 0;
            pair.SheetGlow.Shown = slot >= 0 || pair == chosen;
            if (slot >= 0) pair.Letter.WorldAt = Slots[slot].Place.WorldAt;
        }
    }
}
