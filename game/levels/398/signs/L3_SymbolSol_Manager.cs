using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_398.SymbolSolving;

/// <summary>The eight signs on the steel door, pressed as they are listed. Each takes the first place of a row, and the others move on; a wrong one brings them all out again.</summary>
public sealed class L3_SymbolSol_Manager : OrderedClick
{
    const float MoveSeconds = 0.5f;

    Vec[] OriginalPosition = [];
    Tween? leaving;
    int pressedBefore;

    /// <summary>Said when a sign comes out again, and the others with it.</summary>
    public string WrongText = "";

    /// <summary>The places of the row, from the one where the signs come in.</summary>
    [AsLongAs(nameof(buttons))]
    public required List<SceneObject> PointsObj;

    SceneObject[] Pieces => [.. buttons.Select(button => button.Object)];

    // The last one that came in has the first place.
    (SceneObject Piece, Vec Place)[] PiecesInRow => [.. Pieces.Take(currentGlowIndex).Reverse().Zip(PointsObj.Select(point => point.At))];

    protected override void SetUp()
    {
        base.SetUp();
        OriginalPosition = [.. Pieces.Select(piece => piece.At)];
    }

    protected override bool Takes(int number) => !IsAmongRight(number);

    protected override void Pressed(int number)
    {
        base.Pressed(number);
        leaving?.Finish();
        pressedBefore = currentGlowIndex;
    }

    protected override void Advanced(int number)
    {
        base.Advanced(number);
        Pieces[number].ToFront();
        Play(this.Together(MoveSeconds, PiecesInRow));
    }

    protected override void Missed(int number)
    {
        Sound(PuzzleSound.Wrong);
        SceneObject[] wrong = [Pieces[number], .. Pieces.Take(pressedBefore).Reverse()];
        var homes = wrong.Select(piece => (piece, piece.At)).ToArray();
        foreach (var (piece, place) in wrong.Zip(PointsObj)) piece.At = place.At;
        leaving = this.Together(MoveSeconds, homes); // Meanwhile the next sign can be pressed.
        BaseLevelManager.ShowAlphaText(WrongText);
    }

    protected override void ShowProgress()
    {
        leaving?.Finish();
        if (currentGlowIndex == 0) Put(Pieces.Zip(OriginalPosition));
    }

    protected override void LayOutSolved()
    {
        base.LayOutSolved();
        Put(PiecesInRow);
    }

    /// <summary>Lets the signs change places until the next reset.</summary>
    public void ShufflePositionsOfPieces()
    {
        Vec[] places = [.. Pieces.Select(piece => piece.At)];
        Stage.Chance.Shuffle(places);
        Put(Pieces.Zip(places));
    }

    static void Put(IEnumerable<(SceneObject, Vec)> layout)
    {
        foreach (var (piece, place) in layout) piece.At = place;
    }
}
