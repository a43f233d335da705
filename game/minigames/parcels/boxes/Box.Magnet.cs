using System.Collections;
using Zeza.Engine;

namespace Zeza_Common.VoviDidud;

// A magnet is on while a box rests on its switch, and then holds the nearest parcel below it.
public sealed partial class Box
{
    public bool isMagnet, isMagnetSwitch;

    /// <summary>Of a magnet and of a switch alike; has the triggers "play" and "reset".</summary>
    public Animator? MagnetAnimation;

    /// <summary>How long a parcel shakes before it is pulled, and how far, in world units.</summary>
    public float duration = 0.5f, magnitude = 0.1f;

    Box? iHaveMagnetSwitch, bottomBox;
    bool isPulling;

    public bool isMagnetOn { get; private set; }
    public bool isMagnified { get; private set; }

    /// <summary>The magnet of a switch.</summary>
    internal Box? MagnetBox { get; set; }

    /// <summary>A magnet that has yet to take or to drop a parcel.</summary>
    internal bool MagnetIsBusy => isPulling || Wanted != bottomBox;

    Box? Wanted => isMagnetOn && BoxesTowards(1, 0).FirstOrDefault() is { isDestroyable: true } nearest ? nearest : null;

    protected override void OnFrame()
    {
        if (!isMagnet || isForLevelArrange || isPulling || !MagnetIsBusy || manager.movingObjects > 0 || manager.isWin) return;
        if (bottomBox is null)
        {
            StartRoutine(Pull(Wanted!));
            return;
        }
        LetGo();
        manager.ApplyGravity();
    }

    IEnumerator Pull(Box parcel)
    {
        isPulling = true;
        manager.Sounds.magnetSound.StartPlayingAudio(0);
        if (!Stage.Tweens.IsMoving(parcel.Look.Object))
            parcel.Look.Object.Shake(Vec.One * (magnitude * SceneObject.CanvasUnitsInWorld / parcel.Object.Scale.X), duration);
        yield return Wait.Seconds(duration);
        yield return Wait.Until(() => manager.movingObjects == 0);
        isPulling = false;
        // Meanwhile it may have been swiped away, or have gone home.
        if (Wanted != parcel) yield break;
        bottomBox = parcel;
        parcel.Magnify(i + 1, j);
        manager.ApplyGravity();
    }

    void Magnify(int targetRow, int targetCol)
    {
        checkMagnetSwitchNull();
        var from = Object.WorldAt;
        manager.ChangeObjectPostion(this, targetRow, targetCol);
        (isMagnified, Object.WorldAt) = (true, Centre);
        Stage.Tweens.KillOf(Look.Object);
        (Look.Object.WorldAt, Look.Object.Scale, Look.Object.Turn) = (from, Vec.One, 0);
        Look.Object.MoveLocalTo(Vec.Zero, 0.12f).With(Ease.InQuad);
    }

    void LetGo()
    {
        bottomBox?.isMagnified = false;
        bottomBox = null;
    }

    void Press(Box magnetSwitch)
    {
        if (iHaveMagnetSwitch == magnetSwitch) return;
        manager.Sounds.MagnetSwitchSound.StartPlayingAudio(0);
        iHaveMagnetSwitch = magnetSwitch;
        magnetSwitch.Switch(on: true);
    }

    void checkMagnetSwitchNull()
    {
        iHaveMagnetSwitch?.Switch(on: false);
        iHaveMagnetSwitch = null;
    }

    void Switch(bool on)
    {
        MagnetBox!.isMagnetOn = on && MagnetBox.Active;
        MagnetAnimation?.Trigger(on ? "play" : "reset");
        if (MagnetBox.Active) MagnetBox.MagnetAnimation?.Trigger(on ? "play" : "reset");
    }

    /// <summary>What lies between this box and the board's rim, the nearest first.</summary>
    IEnumerable<Box> BoxesTowards(int down, int right)
    {
        for (int row = i + down, col = j + right; GameData.Holds(row, col); row += down, col += right)
            if (manager.getBox(row, col) is { } box) yield return box;
    }
}
