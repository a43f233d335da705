/*
 * Sets up a level's board, finds out whether the road is closed, and sees the win through to its
 * end. MainManager calls LoadLevel once the level is copied; after each move CheckPathCompleted
 * follows the road, and when it reaches the goal it reports the win and sends off the car. The car
 * then calls Collect for each star it meets and FinishLevel on arrival, which brings up the win
 * page.
 */
using Zeza.Engine;

namespace Zeza_Common.Earned_Coins.P11;

/// <summary>One level's board, from its setting up to the car's arrival. It sits in the level's template.</summary>
public sealed partial class GameManager : Component
{
    public const float boardBorderWidth = 0.15f, PictureWidth = 6.71f;
    public const int StarsInLevel = 3;
    const string MarkerTag = "BoardCollider";
    const float MarkerGap = 0.1f;

    public required Board board;
    public required SceneObject BoardImage;
    public required Hint hint;

    /// <summary>The moves that win with all stars, with spaces between them.</summary>
    public required string Solution;

    /// <summary>A walkthrough on the web, which is opened in place of the hand's.</summary>
    public string Link = "";

    MainManager manager = null!;

    public Ball? ballScript { get; private set; }
    public int stars { get; private set; }
    /// <summary>
    /// True as soon as the road is closed, which blocks further presses; goalAchieved follows only
    /// when the car has arrived.
    /// </summary>
    public bool isWin { get; private set; }
    public bool goalAchieved { get; private set; }
    public string[] Steps => Solution.Split(' ');
    /// <summary>
    /// Searched once and then kept, so the order stays the same for as long as the level lives.
    /// </summary>
    public IReadOnlyList<Tile> tiles => field ??= [.. board.Object.GetInChildren<Tile>(hiddenToo: true)];

    Tile startTile => tiles.Last(tile => tile.isStartTile);
    SoundManager Sounds => manager.Sounds;

    public override IEnumerable<string> Check()
    {
        if (tiles.Count(tile => tile.isStartTile) != 1 || tiles.Count(tile => tile.isGoalTile) != 1)
            yield return "expected one garage and one landing stage";
        if (tiles.Count(tile => tile.HasStar) != StarsInLevel) yield return $"expected {StarsInLevel} stars";
        var taken = tiles.Select(tile => Board.CellOf(tile.Object)).ToList();
        // Intersect drops duplicates as well as cells off the board: three tiles, two of them in
        // one cell, leave 2 against 3.
        if (taken.Intersect(board.Cells).Count() != taken.Count) yield return "expected each tile in a cell of its own";
        if (Steps.Any(step => TileMove.Read(step) is null)) yield return "expected moves such as 2,0L";
    }

    internal void LoadLevel(MainManager main)
    {
        // Must come first: AdjustBoardSize needs the manager's camera, and Sounds goes through it
        // too.
        manager = main;
        AdjustBoardSize();
        foreach (var cell in board.Cells)
        {
            var marker = main.Marker.Copy(board.Object, copy =>
            {
                copy.At = Board.PlaceOf(cell);
                copy.Tag = MarkerTag;
                copy.Depth = 1;
            });
            // The gap is 0.1 world units on every board: with cells 1.5 wide, the collider
            // measures about 93.3 of the cell's 100.
            marker.Get<BoxCollider>()!.Size = Vec.One * Board.Cell * (1 - MarkerGap / board.CellWidth);
            marker.ToBack();
        }
        // An arrow that isn't turned points down, the car to the right.
        float way = (hint.FirstArrow?.Turn ?? 90) - 90;
        ballScript = main.Car.Copy<Ball>(board.Object, car => (car.At, car.Turn) = (startTile.Object.At, way));
    }

    public void RestartLevel() => manager.RestartLevel();
    public void RestartLevelW() => RestartLevel();
    public void ShowLevelCompletedDialog(int stars) => Stage.Find.First<LevelCompletedDialog>(hiddenToo: true)?.ShowLevelCompletedDialog(stars);

    void AdjustBoardSize()
    {
        // The picture is scaled so that the part within its border covers the grid. For 4 by 4
        // cells of 1.5 units that is 6 / 6.41, about 0.936.
        BoardImage.Scale = board.mapSize * board.CellWidth / (PictureWidth - 2 * boardBorderWidth);
        var half = BoardImage.Scale * PictureWidth / 2;
        // Half the picture less its border gives the grid's upper left corner, in the same example
        // (-3, 3) in world units.
        board.Object.At = (half - BoardImage.Scale * boardBorderWidth) * new Vec(-1, 1) * SceneObject.CanvasUnitsInWorld;
        board.Object.Scale = Vec.One * board.CellWidth * SceneObject.CanvasUnitsInWorld / Board.Cell;
        // Half of the height that is seen. A narrow screen sees just the board's width.
        float screen = Stage.Screen.Size.X / Stage.Screen.Size.Y, picture = half.X / half.Y;
        // With half.Y at 3.14, a wide screen gets 4.28. A narrow one gets half.X divided by its
        // proportions, so that the picture just fills the width.
        manager.cam.Size = screen >= picture ? 2 * half.Y - 2 : half.Y * picture / screen;
    }

    void CheckPathCompleted()
    {
        // Old marks are cleared before each walk, since FinishLevel spares the tiles that are
        // marked, and one that has left the road must not keep its mark.
        foreach (var tile in tiles) tile.connected = false;
        List<Tile> road = [startTile];
        for (var current = startTile.connectionPoint1?.connectedTile; current is not null && current.IsConnected();)
        {
            var previous = road[^1];
            road.Add(current);
            if (current.isGoalTile)
            {
                (isWin, targetTile) = (true, null);
                // The pay counts the stars on the road's tiles at once and doesn't wait for the
                // car to collect them.
                manager.Win(road.Count(tile => tile.HasStar));
                // The first tile is left out because the car already stands on it.
                ballScript!.Roll(this, road.Skip(1).Select(tile => tile.Object));
                Sounds.PlaySound(Sounds.pathCompletedSound);
                return;
            }
            var next = current.connectionPoint1!.connectedTile;
            // A tile may lie either way round. If its first end touches the tile the walk came
            // from, the walk leaves by the second; an end that touches nothing gives null and
            // stops the loop.
            current = next != previous ? next : current.connectionPoint2?.connectedTile;
        }
    }

    internal void Collect(SceneObject star)
    {
        star.Hide();
        Sounds.PlaySound(Sounds.scoreSound);
        Sounds.PlayStar(stars);
        // The count is raised only here, after the note is played, so the first star has index 0
        // for both its note and its icon.
        manager.ShowStar(stars++, star.WorldAt);
    }

    internal void FinishLevel()
    {
        goalAchieved = true;
        Sounds.PlaySound(Sounds.goalSound);
        hint.Object.FadeTo(0, 0.3f);
        // The start and goal tiles are named separately, so they stay whatever their marks say.
        foreach (var tile in tiles.Where(tile => tile is { connected: false, isStartTile: false, isGoalTile: false })) tile.FlyOff();
        After(2, manager.ShowWin);
    }
}
