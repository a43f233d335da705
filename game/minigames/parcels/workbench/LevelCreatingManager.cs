/*
 * Lets a level be put together by hand. OnFrame carries a box from the press to the release, Drop
 * then bins it, snaps it into a free cell or leaves it faded, and the palette fills its gap. Make
 * reads the grid back and keeps the level in CreateScriptable, from where it is written to a file
 * or played, and from where OnStarted lays it out again.
 */
using Orun_Plix;
using Zeza.Engine;

namespace Zeza_Common.VoviDidud;

/// <summary>The workbench: boxes are dragged from the palette onto the grid, and the grid is written as a level or tried out.</summary>
public sealed class LevelCreatingManager : Component
{
    const float StrayAlpha = 0.55f;

    public required Spwaner spwaner;
    public required ScreenGridLevel screenGridLevel;

    /// <summary>What takes a box away: the bin, and the palette itself.</summary>
    public required List<Collider> dustPins;
    public required Label NumberText, StatusText;
    public int levelNumber = 1;

    Box? draggedObject;
    Vec offset;
    int tubeEnds, magnetEnds;

    protected override void OnStarted()
    {
        Count(0);
        if (CreateScriptable.boxMatrixData is not { } tried) return;
        foreach (var (row, col) in GameData.Cells.Where(cell => tried.getMatrixAt(cell.Row, cell.Col) != Codes.Empty))
            screenGridLevel.MakeBox(spwaner.LevelObjets, tried.getMatrixAt(row, col), row, col);
        tubeEnds = EndsUpTo(Codes.FirstTube, Codes.FirstMagnet);
        magnetEnds = EndsUpTo(Codes.FirstMagnet, int.MaxValue);

        // Those of pairs that were thrown away count too, so that no code is given twice.
        int EndsUpTo(int first, int end)
        {
            var codes = tried.integers.Select(Math.Abs).Where(code => code >= first && code < end).ToList();
            // Gives the count that Pair would have reached. If the highest tube code is FirstTube
            // + 1 and only one end has it, this is 2 * 1 + 1 = 3, and 3 / 2 gives the next end
            // that same code.
            return codes.Count == 0 ? 0 : 2 * (codes.Max() - first) + codes.Count(code => code == codes.Max());
        }
    }

    protected override void OnFrame()
    {
        var pointer = Stage.Pointer;
        if (pointer.WentDown && Stage.Physics.At(pointer.World)?.Get<Box>() is { } box)
        {
            (draggedObject, offset) = (box, box.Object.WorldAt - pointer.World);
            // Once it has left the palette, its place there counts as empty, and spwanObjects
            // fills it after the drop.
            box.Object.SetParent(screenGridLevel.Object);
            box.Object.ToFront();
        }
        if (draggedObject is not { } dragged) return;
        dragged.Object.WorldAt = pointer.World + offset;
        if (pointer.Held) return;
        draggedObject = null;
        Drop(dragged, pointer.World);
        spwaner.spwanObjects();
    }

    void Drop(Box box, Vec at)
    {
        StatusText.Text = "";
        // Bins come first, as the palette is one too. The cell test leaves out the box itself, so
        // it can go back to where it was.
        if (dustPins.Exists(bin => bin.Contains(at)))
        {
            PageSounds.Play("paper");
            box.Object.DestroyNow();
        }
        else if (screenGridLevel.GetCellByPosition(at) is var (row, col) && screenGridLevel.BoxIn(row, col, but: box) is null)
        {
            PageSounds.Play("piece_snaps_in");
            box.Object.WorldAt = screenGridLevel.GetCellCenter(row, col);
            box.Object.Scale = screenGridLevel.BoxScale;
            box.Object.Alpha = 1;
            // A box that already has its pair's code keeps it when it is moved, or it would lose
            // its partner.
            if (!Codes.IsPaired(box.code)) Pair(box);
        }
        else box.Object.Alpha = StrayAlpha;
    }

    // Two ends that are placed one after the other share a code.
    void Pair(Box box)
    {
        // Halving gives two ends in a row the same code: counts 0 and 1 give FirstTube, 2 and 3
        // the one after. So the counts may go up only once the code is set.
        int tube = Codes.FirstTube + tubeEnds / 2, magnet = Codes.FirstMagnet + magnetEnds / 2;
        box.code = box switch
        {
            TubeMouth => tube,
            TubeOutlet => -tube,
            Magnet => magnet,
            MagnetSwitch => -magnet,
            _ => box.code,
        };
        if (box.isFrom || box.isTo) tubeEnds++;
        if (box.isMagnet || box.isMagnetSwitch) magnetEnds++;
    }

    public void Count(int by) => NumberText.Text = $"{levelNumber = Math.Max(1, levelNumber + by)}";

    public void printMatrix()
    {
        var level = screenGridLevel.getanSetallDataintoMatrix();
        foreach (var (row, col) in GameData.Cells) Log.Info($"[{row}][{col}]: {level.getMatrixAt(row, col)}");
    }

    public void createLevel()
    {
        if (Make() is not { } level) return;
        try
        {
            StatusText.Text = CreateScriptable.SaveScriptableObjectAsset(level, Stage.Options.DataFolder, levelNumber);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Refuse(e.Message);
        }
    }

    public void CreateAndPlay()
    {
        if (Make() is not null) Stage.Scenes.Load("testPlay");
    }

    /// <summary>
    /// Null, with the reason on show, if no box on the grid is destroyable; the level kept before
    /// then stays.
    /// </summary>
    BoxMatrixData? Make()
    {
        var level = screenGridLevel.getanSetallDataintoMatrix();
        if (level.DestroyableObjects > 0) return CreateScriptable.boxMatrixData = level;
        Refuse(LocalizationManager.Localize("Parcels_NoParcel"));
        return null;
    }

    void Refuse(string why)
    {
        StatusText.Text = why;
        StatusText.Object.Refuse();
    }
}
