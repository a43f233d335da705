using Zeza.Engine;

namespace Zeza_Common.VoviDidud;

/// <summary>Whatever fills a cell of the cellar. By itself it only stands there, as a shelf does; a kind with rules of its own derives from it.</summary>
/// <remarks>
/// Its life, in order: <see cref="Begin"/> puts it up. <see cref="resetBox"/> begins each try, and <see cref="SetBack"/> what its kind needs for that.
/// Whenever a loose box comes to rest on it, <see cref="Carry"/> says what it does to that one.
/// (rules/Room has the same rules once more, to look ahead for dead ends: change both.)
/// <see cref="selfDestroy"/> takes it from the board until the next try: it stops (<see cref="Halt"/>) and lets go (<see cref="Release"/>). When the room is won, what is left falls (<see cref="Collapse"/>).
/// A new kind also needs its letter (Codes), its template (boxes.part of its game) and a place in levelObjects.
/// </remarks>
public class Box : Component, IHoverable
{
    static readonly Colour Hovered = new(1, 0.92f, 0.7f);

    /// <summary>Equal codes match; tubes and magnets are paired by theirs.</summary>
    public int code;

    /// <summary>What leans, shakes and is squashed, while the box itself keeps its place.</summary>
    public required Picture Look;

    /// <summary>What it leaves behind, and for a device what is left of its victim. A part named "ghost" shows the box that went.</summary>
    public Template? BlastEffect, VictimEffect;

    /// <summary>Has the triggers "play" and "reset".</summary>
    public Animator? BlastAnimation;

    /// <summary>Heard when a device acts.</summary>
    public AudioManager? BlastSound;

    private protected Manager manager = null!;
    int startRow, startCol;

    // Which kind it is, also for scenes that ask. What the kind does stands in its own file.
    public bool isBlock => this is not LooseBox;
    public bool isDestroyable => this is Parcel;
    public bool isSkull => this is AlarmClock;
    public bool isProps => this is Flap;
    public bool isLawa => this is Stove;
    public bool isTempBlock => this is Cardboard;
    public bool isBomb => this is Jack;
    public bool isDestroyer => this is Chute;
    public bool isTrap => this is Flypaper;
    public bool isFrom => this is TubeMouth;
    public bool isTo => this is TubeOutlet;
    public bool isMagnet => this is Magnet;
    public bool isMagnetSwitch => this is MagnetSwitch;

    public int i { get; internal set; }
    public int j { get; internal set; }

    /// <summary>It lies on the workbench, where no rule acts on it.</summary>
    public bool isForLevelArrange => manager is null;

    /// <summary>Whether it is about to change the room by itself.</summary>
    public virtual bool IsBusy => false;

    public virtual bool ShowsHand => isForLevelArrange;

    private protected virtual bool GlowsUnderPointer => isForLevelArrange;
    private protected virtual AudioManager FarewellSound => manager.Sounds.boxDestroySound;

    internal Vec Centre => manager.screenGrid.GetCellCenter(i, j);

    internal void Begin(Manager board, int row, int col)
    {
        manager = board;
        startRow = row;
        startCol = col;
        resetBox();
    }

    internal void resetBox()
    {
        Halt();
        Object.Show();
        manager.setValuesDataOnMatrix(this, startRow, startCol);
        Object.WorldAt = Centre;
        SetBack();
        BlastAnimation?.Trigger("reset");
        Look.Object.Scale = Vec.One * 0.7f;
        Look.Object.ScaleTo(1, 0.25f).With(Ease.OutBack);
    }

    /// <summary>Brings the state of its kind back to a try's beginning.</summary>
    private protected virtual void SetBack() { }

    /// <summary>What it does to a box that rests on it; done again whenever something has fallen.</summary>
    internal virtual void Carry(LooseBox box) { }

    /// <summary>Lets go of what it holds or weighs down.</summary>
    internal virtual void Release() { }

    /// <param name="canCount">Whether a parcel counts as gone home. It makes no difference where the try is lost with it.</param>
    /// <param name="by">The device that takes it.</param>
    internal void selfDestroy(bool canCount, Box? by = null)
    {
        Halt();
        LeaveBehind(by?.VictimEffect ?? BlastEffect);
        if (canCount && isDestroyable) manager.destroyedObjects++;
        Release();
        FarewellSound.StartPlayingAudio(0);
        by?.BlastSound?.StartPlayingAudio(0);
        manager.removeValuesFromMatrix(this);
        Object.Hide();
    }

    void LeaveBehind(Template? effect)
    {
        if (effect is null) return;
        var left = manager.addToTempBoxes(effect, Object.WorldAt);
        left.Find("ghost")?.Get<Picture>()!.Image = Look.Image;
    }

    /// <summary>It falls with the won room, and no longer from cell to cell.</summary>
    private protected bool HasCollapsed => Get<Body>() is not null;

    internal void Collapse()
    {
        Halt();
        Object.Add(new Body { GravityScale = 3, Spin = (i * 5 + j * 3) % 7 * 30 - 90 });
    }

    /// <summary>Ends whatever is under way.</summary>
    private protected virtual void Halt()
    {
        StopRoutines();
        Stage.Tweens.KillOf(Look.Object);
        Look.Object.At = Vec.Zero;
        Look.Object.Turn = 0;
        Look.Object.Scale = Vec.One;
    }

    internal void Bounce()
    {
        if (!Stage.Tweens.IsMoving(Look.Object)) Look.Object.Squash();
    }

    /// <summary>What lies between this box and the board's rim, the nearest first.</summary>
    private protected IEnumerable<Box> BoxesTowards(int down, int right)
    {
        for (int row = i + down, col = j + right; GameData.Holds(row, col); row += down, col += right)
            if (manager.getBox(row, col) is { } box) yield return box;
    }

    void IHoverable.OnEnter(PointerEvent e) => Look.Glow = GlowsUnderPointer ? Hovered : null;
    void IHoverable.OnLeave(PointerEvent e) => Look.Glow = null;
}
