/*
 * Builds parcel levels in the workbench scene by dragging boxes, as a player would, and checks
 * what is written. The first test takes one level the whole way: put together, saved to a file,
 * solved from that file, won in a try-out and found again on the grid. The second starts from a
 * level that is already kept and checks the codes that newly placed boxes get.
 */
using Zeza.Engine;
using Zeza.Tools;
using Zeza.Tools.Parcels;
using Zeza_Common.VoviDidud;

namespace Zeza.Tests;

public sealed class WorkbenchTests
{
    [Fact]
    public void A_level_with_a_tube_and_a_magnet_is_dragged_together_written_solved_and_won_without_a_data_manager()
    {
        var folder = Directory.CreateTempSubdirectory("zeza-workbench-");
        using var stage = Game.Begin(new StageOptions { Headless = true, DataFolder = folder.FullName });
        var player = new Headless(stage) { Resolution = 0.25f };
        var steps = new Steps(player);
        player.Open("ParcelWorkbench");
        // Cell centres are in world units but drags go by canvas units, hence the factor.
        Vec At(int row, int col) => stage.Find.First<CellGrid>()!.GetCellCenter(row, col) * SceneObject.CanvasUnitsInWorld;
        void Put(int code, int row, int col) =>
            player.Drag(stage.Find.First<Spwaner>()!.Object.GetInChildren<Box>().Single(box => box.code == code).Object.CanvasAt, () => At(row, col));

        // With nothing on the grid yet, try must leave the workbench open.
        steps.Do("tap try; scene ParcelWorkbench");
        // One parcel goes by tube onto the switch; the magnet lifts the other out of its pit, beside it.
        (int Code, int Row, int Col)[] things =
        [
            (1, 11, 0), (Codes.TubeIn, 11, 2), (Codes.Shelf, 11, 6), (Codes.TubeOut, 8, 4), (Codes.Switch, 11, 4), (Codes.Magnet, 9, 5), (1, 11, 5),
            (Codes.Shelf, 10, 3), (2, 0, 0), (3, 11, 6),
        ];
        foreach (var (code, row, col) in things) Put(code, row, col);
        player.Drag(At(0, 0), () => stage.Find.ByName("bin")!.CanvasAt);
        steps.Do("tap higher; tap write");

        string file = Path.Combine(folder.FullName, "Levels", "level_2.data");
        Assert.Contains("DestroyableObjects=\"2\"", File.ReadAllText(file));
        string solution = new ParcelsMaker().Solve(file)!;
        // The parcel at 11,0 goes right to column 1, then right again into the tube at column 2.
        // That brings it out at 8,4, above the switch at 11,4.
        Assert.Equal("11,0R 11,1R", solution);

        steps.Do("tap try; wait 0.5; scene testPlay");
        new ParcelPilot(player).Play(solution.Split(' '));
        steps.Do("wait won; wait 2.5; scene ParcelWorkbench");
        // Ten things were put down. The bin took the one at 0,0, and 11,6 was used twice but holds
        // one box, which leaves 8.
        Assert.Equal(8, stage.Find.First<ScreenGridLevel>()!.Object.GetInChildren<Box>().Count());
        Assert.False(stage.Prefs.Has(CellarLevels.LevelKey));
        folder.Delete(recursive: true);
    }

    [Fact]
    public void After_a_try_out_a_new_pair_gets_no_code_of_one_that_was_kept()
    {
        using var stage = Game.Begin(new StageOptions { Headless = true });
        var player = new Headless(stage) { Resolution = 0.25f };
        // Has to be set before the scene opens, which takes the kept level from it.
        CreateScriptable.boxMatrixData = new BoxMatrixData { integers = [101, -101, 200, .. new int[141]], DestroyableObjects = 1 };
        player.Open("ParcelWorkbench");
        var grid = stage.Find.First<ScreenGridLevel>()!;
        foreach (var (code, col) in ((int, int)[])[(Codes.TubeIn, 3), (Codes.TubeOut, 4), (Codes.Switch, 5)])
            player.Drag(stage.Find.First<Spwaner>()!.Object.GetInChildren<Box>().Single(box => box.code == code).Object.CanvasAt,
                () => grid.GetCellCenter(0, col) * SceneObject.CanvasUnitsInWorld);
        // The kept tubes hold 101 and -101, so the new pair gets 102 and -102, while the new
        // switch takes -200 beside the kept 200.
        Assert.Equal([101, -101, 200, 102, -102, -200], grid.getanSetallDataintoMatrix().integers[..6]);
    }
}
