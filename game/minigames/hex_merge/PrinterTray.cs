using System.Collections;
using Zeza.Engine;

namespace Zeza_Common.ExtraHex;

/// <summary>The printer's tray: three or more joined pieces of a kind become one of the next, and each time pay a star.</summary>
public sealed class Manager : Component
{
    const int KindsThatCome = 3, Enough = 3;
    const float BetweenLinks = 0.1f, DrawnBack = 0.78f;

    static readonly Vec drawnUp = new(0, 1.25f);

    public required EarnedCoinsPuzzleManager earnedCoins;

    public List<Point> allPoints = [];
    [AsLongAs(nameof(allPoints))] public List<Links> Links = [];

    /// <summary>The kinds from the smallest up, as they stand on the ladder beside the tray.</summary>
    public List<Picture> Ladder = [];
    public required Template Piece;
    public required SceneObject spwanPoint, Tray;

    /// <summary>The seconds of a merge, and by how many world units its pieces tremble.</summary>
    public float duration = 0.32f, shakeMagnitude = 0.04f;

    public required Label MergesText;
    public required Particles Sparks;
    public required Hand Hand;

    /// <summary>Its clips: a piece is put down, is taken up, the tray is full.</summary>
    public required SoundSource Sounds;

    /// <summary>Its clips rise, one for each link of a chain.</summary>
    public required SoundSource Chimes;

    // The last one is the piece that was just placed or just made.
    readonly List<Card> presentCards = [];
    Card[][] Types = [];
    Vec trayAt;
    int link;
    bool merging, paused, lost, taught;

    /// <summary>The piece that waits to be placed.</summary>
    public Card? SpwanedObject { get; private set; }
    public int CoinsCount { get; private set; }
    public bool canPlay => !merging && !paused && !lost;
    static int AnyKind => Stage.Current.Chance.Next(KindsThatCome) + 1;

    public override IEnumerable<string> Check()
    {
        if (Ladder.Count < KindsThatCome) yield return $"expected {KindsThatCome} kinds at least";
        foreach (var (place, links) in Links.Index())
            if (links.All.Any(other => other >= Links.Count || !Links[other].All.Contains(place)))
                yield return $"a link of cell {place} doesn't lead back";
    }

    // One more of each kind than there are cells: so there is always one to be had.
    protected override void OnCreated()
    {
        trayAt = Tray.WorldAt;
        foreach (var (cell, links) in allPoints.Zip(Links)) cell.Begin(this, [.. links.All.Select(place => allPoints[place])]);
        Types = [.. Ladder.Select((rung, kind) => Enumerable.Range(0, allPoints.Count + 1)
            .Select(_ => Piece.Copy<Card>(Object, copy => copy.Get<Card>()!.Begin(this, kind + 1, rung.Image!))).ToArray())];
    }

    protected override void OnStarted() => resetGame();

    public void canplay(bool can) => paused = !can;

    public void resetGame()
    {
        StopRoutines();
        CancelCalls();
        foreach (var card in presentCards.Append(SpwanedObject)) card?.Leave(0.25f);
        presentCards.Clear();
        Stage.Tweens.KillOf(Tray);
        Tray.MoveTo(trayAt, 0.25f).With(Ease.OutQuad);
        Tray.ScaleTo(1, 0.25f).With(Ease.OutQuad);
        ShowMerges(0);
        merging = false;
        paused = false;
        lost = false;
        LightLadder(KindsThatCome);
        spwanObjects();
        if (!taught) Hand.Drag(spwanPoint.WorldAt, allPoints[allPoints.Count / 2].Object.WorldAt);
    }

    void ShowMerges(int merges) => MergesText.Text = $"{CoinsCount = merges}";

    void LightLadder(int kinds)
    {
        foreach (var (kind, rung) in Ladder.Index()) rung.Object.FadeTo(kind < Math.Max(kinds, KindsThatCome) ? 1 : 0.4f, 0.3f);
    }

    public void spwanObjects() => spwanObjects(AnyKind);

    /// <summary>Puts a piece of a kind on the saucer, in place of one that waits there.</summary>
    public void spwanObjects(int value)
    {
        if (SpwanedObject is { CurrentPoint: null } waiting) waiting.Leave(0.25f);
        SpwanedObject = Free(value);
        SpwanedObject.Appear(spwanPoint.WorldAt);
    }

    // Right after a reset, all of a kind may still be shrinking away.
    Card Free(int value) =>
        Types[value - 1].Where(card => card.CurrentPoint is null && card != SpwanedObject).MinBy(card => card.Object.Shown) ?? SpwanedObject!;

    Point? CellUnder(Card card) => allPoints.Find(cell => cell.Get<Collider>()!.Contains(card.Object.WorldAt));

    internal void PickUp()
    {
        Hand.Rest();
        Sounds.PlayOneShot(1);
    }

    internal void LightCellUnder(Card? card)
    {
        var under = card is null ? null : CellUnder(card);
        foreach (var cell in allPoints) cell.Lit = cell == under && cell.isEmpty;
    }

    internal void Send(Point cell)
    {
        if (!canPlay || !cell.isEmpty || SpwanedObject is not { isDragging: false } card) return;
        PickUp();
        card.FlyTo(cell);
    }

    /// <summary>Places a piece that was let go, or sends it back.</summary>
    internal void DetectObject(Card card)
    {
        LightCellUnder(null);
        if (CellUnder(card) is not { isEmpty: true } cell || !canPlay)
        {
            card.ReturnTo(spwanPoint.WorldAt);
            if (!taught) Hand.Drag(spwanPoint.WorldAt, allPoints[allPoints.Count / 2].Object.WorldAt);
            return;
        }
        SpwanedObject = null;
        link = 0;
        taught = true;
        Put(card, cell);
        card.Land(cell);
        Sounds.PlayOneShot(0);
        if (searchMatches() || allPoints.Exists(cell => cell.isEmpty)) spwanObjects();
        else loose();
    }

    void Put(Card card, Point cell)
    {
        (card.CurrentPoint, cell.card) = (cell, card);
        presentCards.Add(card);
    }

    /// <returns>Whether a merge has begun round the last piece.</returns>
    bool searchMatches()
    {
        var group = presentCards is [.., var last] ? last.CurrentPoint!.Group() : [];
        merging = group.Count >= Enough;
        if (merging) StartRoutine(Merge(group[0], [.. group.Select(cell => cell.card!)]));
        return merging;
    }

    IEnumerator Merge(Point target, Card[] matchedCards)
    {
        Chimes.PlayOneShot(Math.Min(link++, Chimes.Clips.Count - 1));
        var starts = Array.ConvertAll(matchedCards, card => card.CurrentPoint!.Object.WorldAt);
        for (float elapsed = 0; elapsed < duration; elapsed += Stage.Time.Delta)
        {
            foreach (var (card, start) in matchedCards.Zip(starts))
            {
                var way = Vec.Lerp(start, target.Object.WorldAt, Ease.InQuad.At(elapsed / duration));
                card.Object.WorldAt = way + new Vec(Tremble(), Tremble());
                card.Object.Scale = Vec.One * Card.Scale * (1 - Ease.InCubic.At(elapsed / duration));
            }
            yield return Wait.Frame;
        }
        foreach (var card in matchedCards) card.Leave(0);
        presentCards.RemoveAll(matchedCards.Contains);
        ChangeObjecttoNext(matchedCards[0].value, target);
        ShowMerges(CoinsCount + 1);
        Sparks.Object.WorldAt = target.Object.WorldAt;
        Sparks.Play();
        earnedCoins.GiveCoinsRuntime(1, target.Object);
        yield return Wait.Seconds(BetweenLinks);
        searchMatches();
    }

    float Tremble() => (Stage.Chance.NextSingle() * 2 - 1) * shakeMagnitude;

    // The largest kind has none after it, and only makes room.
    void ChangeObjecttoNext(int value, Point cell)
    {
        if (value >= Types.Length) return;
        var next = Free(value + 1);
        next.Appear(cell.Object.WorldAt);
        Put(next, cell);
        var rung = Ladder[value].Object;
        if (!Stage.Tweens.IsMoving(rung)) rung.Punch(0.35f, 0.4f);
        rung.FadeTo(1, 0.3f);
    }

    void loose()
    {
        lost = true;
        Sounds.PlayOneShot(2);
        MergesText.Object.Punch(0.5f, 0.7f);
        MakeRoom();
        earnedCoins.ShowCurrentPuzzleRestartPanel();
    }

    // The panel would cover the last row.
    void MakeRoom()
    {
        foreach (var card in presentCards) DrawBack(card.Object, card.CurrentPoint!.Object.WorldAt);
        DrawBack(Tray, trayAt);

        void DrawBack(SceneObject thing, Vec place)
        {
            Stage.Tweens.KillOf(thing);
            thing.MoveTo(place * DrawnBack + drawnUp, 0.3f).With(Ease.OutQuad);
            thing.ScaleTo(thing.Scale.X * DrawnBack, 0.3f).With(Ease.OutQuad);
        }
    }
}
