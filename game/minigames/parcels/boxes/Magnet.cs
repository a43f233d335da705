using System.Collections;
using Zeza.Engine;

namespace Zeza_Common.VoviDidud;

/// <summary>The magnet: while a box rests on its switch, it holds the nearest thing below it, if that is a parcel.</summary>
public sealed class Magnet : Box
{
    /// <summary>Has the triggers "play" and "reset".</summary>
    public Animator? MagnetAnimation;

    /// <summary>How long a parcel shakes before it is pulled, and how far, in world units.</summary>
    public float duration = 0.5f, magnitude = 0.1f;

    Parcel? bottomBox;
    bool isPulling;

    public bool isMagnetOn { get; private set; }

    /// <summary>It has yet to take or to drop a parcel.</summary>
    public override bool IsBusy => isPulling || Wanted != bottomBox;

    Parcel? Wanted => isMagnetOn ? BoxesTowards(1, 0).FirstOrDefault() as Parcel : null;

    internal void Switch(bool on)
    {
        isMagnetOn = on && Active;
        if (Active) MagnetAnimation?.Trigger(on ? "play" : "reset");
    }

    private protected override void SetBack()
    {
        bottomBox = null;
        MagnetAnimation?.Trigger("reset");
    }

    private protected override void Halt()
    {
        base.Halt();
        isPulling = false;
        isMagnetOn = false;
    }

    protected override void OnFrame()
    {
        if (isForLevelArrange || isPulling || !IsBusy || manager.movingObjects > 0 || manager.IsOver) return;
        if (bottomBox is null)
        {
            StartRoutine(Pull(Wanted!));
            return;
        }
        Release();
        manager.ApplyGravity();
    }

    IEnumerator Pull(Parcel parcel)
    {
        isPulling = true;
        manager.Sounds.magnetSound.StartPlayingAudio(0);
        Shake(parcel);
        yield return Wait.Seconds(duration);
        yield return Wait.Until(() => manager.movingObjects == 0);
        isPulling = false;
        // Swiped aside, it comes all the same. But it may have gone home, or another one may hang in its place.
        bool hasRoom = manager.IsFree(i + 1, j) || manager.getBox(i + 1, j) == parcel;
        if (!isMagnetOn || !parcel.Active || !hasRoom || manager.IsOver) yield break;
        Lift(parcel);
        manager.ApplyGravity();
    }

    void Shake(Parcel parcel)
    {
        if (Stage.Tweens.IsMoving(parcel.Look.Object)) return;
        float units = magnitude * SceneObject.CanvasUnitsInWorld / parcel.Object.Scale.X;
        parcel.Look.Object.Shake(Vec.One * units, duration);
    }

    /// <summary>Takes the parcel up at once; only its look flies.</summary>
    void Lift(Parcel parcel)
    {
        (bottomBox, parcel.IsHeld) = (parcel, true);
        parcel.Release();
        var from = parcel.Object.WorldAt;
        manager.ChangeObjectPostion(parcel, i + 1, j);
        parcel.Object.WorldAt = parcel.Centre;

        var look = parcel.Look.Object;
        Stage.Tweens.KillOf(look);
        look.WorldAt = from;
        look.Scale = Vec.One;
        look.Turn = 0;
        look.MoveLocalTo(Vec.Zero, 0.12f).With(Ease.InQuad);
    }

    internal override void Release()
    {
        bottomBox?.IsHeld = false;
        bottomBox = null;
    }
}
