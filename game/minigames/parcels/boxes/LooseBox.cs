using System.Collections;
using Zeza.Engine;

namespace Zeza_Common.VoviDidud;

/// <summary>A box that can be swiped, and falls: a parcel, an alarm clock, or by itself a sack.</summary>
public partial class LooseBox : Box
{
    public Particles? Dust;

    MagnetSwitch? iHaveMagnetSwitch;

    /// <summary>Whether it can be swiped.</summary>
    public bool canClick => !IsMoving && !IsStuck && !IsSeen;

    public bool IsMoving { get; private set; }

    bool IsStuck => manager.getBox(i + 1, j) is Flypaper;

    /// <summary>A lantern that looks to the right has seen it.</summary>
    internal bool IsSeen { get; set; }

    /// <summary>It hangs on a magnet.</summary>
    internal bool IsHeld { get; set; }

    /// <summary>The same, for scenes that ask.</summary>
    public bool isMagnified => IsHeld;

    private protected override void SetBack()
    {
        IsSeen = false;
        IsHeld = false;
        iHaveMagnetSwitch = null;
    }

    private protected override void Halt()
    {
        base.Halt();
        IsMoving = false;
    }

    /// <summary>Falls one cell, or rests and lets the box below act.</summary>
    internal bool movePlace()
    {
        if (IsHeld || HasCollapsed) return false;
        if (manager.IsFree(i + 1, j))
        {
            manager.ChangeObjectPostion(this, i + 1, j);
            StartRoutine(ChangePos(falling: true));
            return true;
        }
        Object.WorldAt = Centre;
        manager.getBox(i + 1, j)?.Carry(this);
        return false;
    }

    IEnumerator ChangePos(bool falling)
    {
        IsMoving = true;
        for (var at = Object.WorldAt; at != Centre; Object.WorldAt = at)
        {
            yield return Wait.Frame;
            at = Vec.MoveTowards(at, Centre, GameData.movingSpeed * Stage.Time.Delta);
        }
        IsMoving = false;
        if (falling && movePlace()) yield break;
        if (falling && Object.Shown) Land();
        if (manager.movingObjects == 0 && (!falling || manager.findMatch() > 0)) manager.ApplyGravity();
    }

    void Land()
    {
        manager.Sounds.LandingSound.StartPlayingAudio(0);
        Dust?.Play();
        Bounce();
    }

    internal void Press(MagnetSwitch magnetSwitch)
    {
        manager.Sounds.MagnetSwitchSound.StartPlayingAudio(0);
        if (iHaveMagnetSwitch == magnetSwitch) return;
        iHaveMagnetSwitch = magnetSwitch;
        magnetSwitch.Switch(on: true);
    }

    internal override void Release()
    {
        iHaveMagnetSwitch?.Switch(on: false);
        iHaveMagnetSwitch = null;
    }
}
