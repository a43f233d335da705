using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_406;

/// <summary>The light table: the player draws lines between pictures that belong together. Two right ones finish a board, a wrong one starts the count again, but leaves board and lamps as they are.</summary>
public sealed class XOX_Manager : PuzzleFamily, IDraggable
{
    const int LinesForBoard = 2;

    readonly List<Grip> grips = [];
    readonly List<XOX_Tile> joined = []; // by the lines that can be seen

    public List<XOX_Tile> Tiles = [];

    /// <summary>The boards, in their order, and the lamp that each of them lights.</summary>
    public List<SceneObject> Stages = [];

    [AsLongAs(nameof(Stages))]
    public List<SceneObject> Lights = [];

    public List<Line> lineRenderList = [];
    public required XOX_Curser curser;

    /// <summary>What is said, by its key, when a picture is only tapped.</summary>
    public string TapLocalizationText = "";

    /// <summary>What is said, by its key, when two pictures don't belong together.</summary>
    public string WrongLocalizationText = "";

    /// <summary>Right lines since the last wrong one.</summary>
    public int count { get; private set; }

    protected override bool BeginsAnew => true;
    protected override float EndSeconds => 0.8f;
    protected override bool IsSolved => count == Stages.Count * LinesForBoard;

    protected override void SetUp() => grips.AddRange(Tiles.Select(tile => Grip.Of(tile.Object, e => Begin(tile, e), Follow, e => Release(tile, e), SoundPen)));

    protected override void SetBack()
    {
        grips.ForEach(grip => grip.Drop());
        curser.Object.At = Vec.Zero;
        Count(0);
        Lights.ShowFirst(0);
        Show(0);
    }

    protected override void LayOutSolved()
    {
        Count(Stages.Count * LinesForBoard);
        Wipe();
        Lights.ShowFirst(Lights.Count);
        Show(Stages.Count - 1);
    }

    void Count(int lines)
    {
        count = lines;
        if (count % LinesForBoard == 0 && !IsSolved) Wipe(); // The last ones can be seen until the table goes out.
    }

    void Wipe()
    {
        lineRenderList.ForEach(line => line.Points = []);
        joined.Clear();
    }

    void Show(int board) => Stages.ShowOnly(board);

    Line Current => lineRenderList[count % LinesForBoard];

    bool Begin(XOX_Tile tile, PointerEvent e)
    {
        if (!MayAct()) return false;
        Current.Points = [tile.Object.WorldAt, MovePen(e)];
        return true;
    }

    void SoundPen(PointerEvent e)
    {
        if (CanPlay) SoundDrag(PuzzleSound.Press);
    }

    // Beside the pictures it draws nothing, and is heard all the same.
    void IDraggable.OnDrag(PointerEvent e) => SoundPen(e);
    bool IDraggable.GoesAlong => false;

    Vec MovePen(PointerEvent e) => curser.Object.WorldAt = e.World;

    void Follow(PointerEvent e) => Current.Points = [Current.Points[0], MovePen(e)];

    void Release(XOX_Tile first, PointerEvent e)
    {
        var end = MovePen(e);
        var last = Tiles.Find(tile => tile != first && tile.IsAt(end));
        if (last is null)
        {
            Current.Points = [];
            if (e.Dragged is null) BaseLevelManager.ShowAlphaText(TapLocalizationText);
        }
        else if (first.Matches(last))
        {
            if (joined.Contains(first)) Current.Points = [];
            else Join(first, last);
        }
        else
        {
            Refuse(last.Object);
            BaseLevelManager.ShowAlphaText(WrongLocalizationText);
            Count(0);
        }
    }

    void Join(XOX_Tile first, XOX_Tile last)
    {
        joined.AddRange([first, last]);
        Sound(PuzzleSound.Move);
        Count(count + 1);
        if (count % LinesForBoard == 0)
        {
            Lights[count / LinesForBoard - 1].Show();
            if (!IsSolved) Show(count / LinesForBoard);
        }
        Settle();
    }
}
