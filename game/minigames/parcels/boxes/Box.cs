using Zeza.Engine;

namespace Zeza_Common.VoviDidud;

/// <summary>Whatever fills a cell of the cellar: a parcel, a shelf or a device, as its flags say.</summary>
public sealed partial class Box : Component
{
    /// <summary>Equal codes match; tubes and magnets are paired by theirs.</summary>
    public int code;

    /// <summary>A block never moves; props lie over the cells, and stop swipes but not falls.</summary>
    public bool isBlock, isProps, isDestroyable, isLeftBlock, isRightBlock;

    /// <summary>Cardboard, stove, chute, jack-in-the-box, the tube's ends, flypaper, alarm clock.</summary>
    public bool isTempBlock, isLawa, isDestroyer, isBomb, isFrom, isTo, isTrap, isSkull;

    /// <summary>What leans, shakes and is squashed, while the box itself keeps its place.</summary>
    public required Picture Look;

    /// <summary>What it leaves behind, and for a device what is left of its victim. A part named "ghost" shows the box that went.</summary>
    public Template? BlastEffect, VictimEffect;

    Manager manager = null!;
    int startRow, startCol, startDestroyableCount;

    public int i { get; internal set; }
    public int j { get; internal set; }
    public bool canClick { get; private set; } = true;

    /// <summary>It lies on the workbench, where no rule acts on it.</summary>
    public bool isForLevelArrange => manager is null;

    Vec Centre => manager.screenGrid.GetCellCenter(i, j);

    internal void Begin(Manager board, int row, int col)
    {
        (manager, startRow, startCol, startDestroyableCount) = (board, row, col, DestroyableCount);
        Get<Collider>()?.On = !isProps; // the pointer must reach a parcel that stands under a flap
        resetBox();
    }

    internal void resetBox()
    {
        Halt();
        Object.Show();
        manager.setValuesDataOnMatrix(this, startRow, startCol);
        (Object.WorldAt, canClick, DestroyableCount) = (Centre, true, startDestroyableCount);
        (isMagnified, iHaveMagnetSwitch, bottomBox) = (false, null, null);
        ShowCount();
        BlastAnimation?.Trigger("reset");
        MagnetAnimation?.Trigger("reset");
        if (Laser != LaserWay.None) StartRoutine(Watch());
        Look.Object.Scale = Vec.One * 0.7f;
        Look.Object.ScaleTo(1, 0.25f).With(Ease.OutBack);
    }

    /// <param name="by">The device that takes it.</param>
    internal void selfDestroy(bool canCount, Box? by = null)
    {
        Halt();
        if ((by?.VictimEffect ?? BlastEffect) is { } effect && manager.addToTempBoxes(effect, Object.WorldAt).Find("ghost") is { } ghost)
            ghost.Get<Picture>()!.Image = Look.Image;
        if (canCount && isDestroyable) manager.destroyedObjects++;
        checkMagnetSwitchNull();
        LetGo();
        (isBomb ? manager.Sounds.BombBlastSound : by?.BlastSound ?? manager.Sounds.boxDestroySound).StartPlayingAudio(0);
        manager.removeValuesFromMatrix(this);
        Object.Hide();
    }

    internal void Collapse()
    {
        Halt();
        Object.Add(new Body { GravityScale = 3, Spin = (i * 5 + j * 3) % 7 * 30 - 90 });
    }

    void Halt()
    {
        StopRoutines();
        (IsMoving, isAnimating, isPulling, isMagnetOn) = (false, false, false, false);
        laserLine.Alive()?.Object.Destroy();
        Glow?.Hide();
        Stage.Tweens.KillOf(Look.Object);
        (Look.Object.At, Look.Object.Turn, Look.Object.Scale) = (Vec.Zero, 0, Vec.One);
    }
}
