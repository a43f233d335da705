/*
 * Turns a made level into the text of a template. The slabs are written as they lie before the
 * first move, while the hint's arrows follow the road of the board that the solution ends with.
 * Copy leaves its element open, so what follows it, Rest or a plain "/>", must close it.
 */
using Zeza_Common.Earned_Coins.P11;

namespace Zeza.Tools.LakeRoad;

/// <summary>Writes a level of the road as a template, made of copies of the tiles.</summary>
internal static class RoadFile
{
    const string Tiles = "games/11/tiles";
    const float BoardPixels = 641;

    public static string Of(Moor moor, RoadSolver.Found solution)
    {
        // Cells count row by row: at width 3, cell 7 is column 1, row 2. A turn of 0 isn't
        // written.
        string Copy(string tile, int cell, int turns) =>
            $"<copy of=\"{Tiles}/{tile}\" at=\"{Board.PlaceOf((cell % moor.Width, cell / moor.Width))}\""
            + (turns == 0 ? "" : $" turn=\"{turns * 90}\"");

        var slabs = moor.Slabs.Index().Where(cell => !cell.Item.IsEmpty)
            .Select(cell => Copy($"{cell.Item.Shape}", cell.Index, cell.Item.Turns) + Rest(cell.Item));
        // An arrow is turned one quarter further than its step's side, so side 3 comes out as 0.
        var arrows = solution.End.Road()!.Select(step => Copy("Arrow", step.Cell, (step.Side + 1) % 4) + "/>");
        return FormattableString.Invariant($"""
            <template uses="Zeza_Common.Earned_Coins.P11">
              <GameManager board="#Tiles" BoardImage="#board-image" hint="#hint" Solution="{string.Join(' ', solution.Moves)}"/>
              <copy of="{Tiles}/Tray" id="board-image"/>
              <object id="Tiles">
                <Board mapSize="{moor.Width},{moor.Width}" tileSize="{BoardPixels / moor.Width:0.###}"/>
                {string.Join("\n    ", slabs)}
                <object id="hint">
                  <Hint/>
                  {string.Join("\n      ", arrows)}
                </object>
              </object>
            </template>

            """);
    }

    static string Rest(Slab slab) =>
        (slab.Kind == SlabKind.Turning ? " Tile.isRotatable=\"true\""
            : slab is { IsRoad: true, Kind: SlabKind.Fixed } ? " Tile.isFixed=\"true\"" : "")
        + (slab.Star ? "><set on=\"star\" hidden=\"false\"/></copy>" : "/>");
}
