using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_398.ClickSolving;

/// <summary>The number machine: a tap lights a tile or puts it out, until exactly the right ones are lit.</summary>
public sealed class L3_ClickSolvingManager : PuzzleFamily
{
    const float FadeSeconds = 0.2f;

    bool[] isClicked = [];
    Tween?[] fades = [];

    public List<Button> Tiles = [];

    [AsLongAs(nameof(Tiles))]
    public required List<SceneObject> Glow;

    /// <summary>The tiles that must be lit; all others must be dark.</summary>
    public List<int> EnabledID = [];

    private protected override (string, string) Effects => ("light_switch", "piece_snaps_in");

    // A tile that is going out counts neither as lit nor as dark.
    protected override bool IsSolved => Glow.Index().All(tile => EnabledID.Contains(tile.Index) ? isClicked[tile.Index] : !tile.Item.Shown);

    protected override void SetUp()
    {
        (isClicked, fades) = (new bool[Glow.Count], new Tween?[Glow.Count]);
        foreach (var (id, tile) in Tiles.Index()) Bind(tile, () => OnClickTile(id));
    }

    protected override void SetBack() => LightOnly([]);
    protected override void LayOutSolved() => LightOnly(EnabledID);

    void LightOnly(List<int> lit)
    {
        foreach (var (id, glow) in Glow.Index())
        {
            fades[id]?.Kill();
            glow.Shown = isClicked[id] = lit.Contains(id);
            glow.Alpha = glow.Shown ? 1 : 0;
        }
    }

    public void OnClickTile(int ID)
    {
        if (!MayAct()) return;
        Sound(PuzzleSound.Press);
        var glow = Glow[ID];
        fades[ID]?.Kill();
        isClicked[ID] = !isClicked[ID];
        if (isClicked[ID])
        {
            glow.Show();
            fades[ID] = glow.FadeTo(1, FadeSeconds);
            Settle();
            return;
        }
        fades[ID] = glow.FadeTo(0, FadeSeconds).Then(() =>
        {
            glow.Hide();
            Settle();
        });
    }
}
