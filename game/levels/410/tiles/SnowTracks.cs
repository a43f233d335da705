using Zeza.Engine;
using Zeza_Common;

namespace ZezaCommon.Quilrane.Level15;

/// <summary>Four tracks in the snow, each of which leads to a tile: a press shows its next animal.</summary>
public sealed class Manager : PuzzleFamily
{
    public required List<PlayerController> playerControllers;

    private protected override (string, string) Effects => ("wood_knock", "card_turns");

    protected override bool IsSolved => playerControllers.TrueForAll(tile => tile.isWin);

    protected override void SetUp()
    {
        foreach (var tile in playerControllers) Grip.Of(tile.Object, _ => Press(tile), hold: null, _ => Settle());
    }

    // It is judged when the tile is let go.
    bool Press(PlayerController tile)
    {
        if (!MayAct()) return false;
        tile.PuzzlepiecesSwap();
        tile.Object.Punch(-0.06f, 0.2f);
        Sound(PuzzleSound.Move);
        return true;
    }

    protected override void SetBack()
    {
        foreach (var tile in playerControllers)
        {
            tile.ResetPos();
            tile.glowEffect.Hide();
        }
    }

    protected override void LayOutSolved() => playerControllers.ForEach(tile => tile.ShowAnswer());

    protected override void ShowWon()
    {
        base.ShowWon();
        playerControllers.ForEach(tile => tile.glowEffect.Show());
    }
}
