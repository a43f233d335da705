/*
 * Moves a piece between saucer and tray and leaves the rules to Manager. There are two ways into a
 * cell: a drag through OnPress, OnHold and OnRelease, or FlyTo after a tap on the cell. Both end
 * in Drop, where Manager.DetectObject looks at the piece's position and answers with Land or
 * ReturnTo. Pieces are used again: Leave frees one, Appear brings it back, and Begin must have
 * come before either.
 */
using Zeza.Engine;

namespace Zeza_Common.ExtraHex;

/// <summary>A piece: it waits on the saucer, is dragged into the tray, and lies there until it is merged.</summary>
public sealed class Card : Component, IPressable, IHoldable, IReleasable, IHoverable
{
    internal const float Scale = 0.301125f;
    const int Dragged = 45;

    /// <summary>What is seen of it; this swells and squashes, while the piece keeps its scale.</summary>
    public required Picture Look;
    public required Particles Dust;

    Manager manager = null!;
    Vec offset;

    /// <summary>Its kind, from 1.</summary>
    public int value { get; private set; }
    /// <summary>
    /// Null while the piece waits or is free to be used again; Manager.Put sets it together with
    /// the cell's card.
    /// </summary>
    public Point? CurrentPoint { get; internal set; }
    public bool isDragging { get; private set; }

    bool CanBeTaken => manager.canPlay && CurrentPoint is null;
    bool IPointerHandler.ShowsHand => CanBeTaken;

    internal void Begin(Manager game, int kind, Image image)
    {
        manager = game;
        value = kind;
        Look.Image = image;
        Object.Name = $"piece-{kind}";
    }

    internal void Appear(Vec at)
    {
        // A piece taken again may still be shrinking from Leave, and that tween would hide it at
        // its end.
        Stage.Tweens.KillOf(Object);
        Stage.Tweens.KillOf(Look.Object);
        Object.WorldAt = at;
        Object.Scale = Vec.One * Scale;
        Object.Order = 0;
        Look.Object.Scale = Vec.Zero;
        isDragging = false;
        Get<Collider>()!.On = true;
        Object.Show();
        Look.Object.ScaleTo(1, 0.3f).With(Ease.OutBack);
    }

    internal void Land(Point cell)
    {
        Object.MoveTo(cell.Object.WorldAt, 0.08f).With(Ease.OutQuad);
        // After a drag, Swell is still bringing Look back to 1 and would work against the squash.
        Stage.Tweens.KillOf(Look.Object);
        Look.Object.Scale = Vec.One;
        Look.Object.Squash();
        Dust.Play();
    }

    internal void FlyTo(Point cell)
    {
        // A second tap during the flight replaces the first, so Drop comes once, and only on
        // arrival, as the cell is found by position.
        Stage.Tweens.KillOf(Object);
        Object.Order = Dragged;
        Object.MoveTo(cell.Object.WorldAt, 0.18f).With(Ease.InOutQuad).Then(Drop);
    }

    void Drop()
    {
        Object.Order = 0;
        manager.DetectObject(this);
    }

    internal void ReturnTo(Vec at) => Object.MoveTo(at, 0.25f).With(Ease.OutBack).Then(() => Object.Refuse("item_wrong"));

    /// <summary>Leaves its cell at once, and shrinks away.</summary>
    internal void Leave(float seconds)
    {
        // The cell is emptied only if it still holds this piece, not one that has taken its place.
        if (CurrentPoint?.card == this) CurrentPoint.card = null;
        CurrentPoint = null;
        isDragging = false;
        Get<Collider>()!.On = false;
        Stage.Tweens.KillOf(Object);
        if (seconds > 0) Object.ScaleTo(0, seconds).With(Ease.InBack).Then(Object.Hide);
        else Object.Hide();
    }

    void Swell(float scale)
    {
        Stage.Tweens.KillOf(Look.Object);
        Look.Object.ScaleTo(scale, 0.12f).With(Ease.OutQuad);
    }

    void IPressable.OnPress(PointerEvent e)
    {
        if (CurrentPoint is not null && manager.canPlay) Object.Refuse("hidden_missed");
        if (!CanBeTaken) return;
        Stage.Tweens.KillOf(Object);
        isDragging = true;
        // Keeps the piece from jumping to the pointer: at x 2, pressed at 2.3, the offset is -0.3,
        // and a pointer at 5 puts it at 4.7.
        offset = Object.WorldAt - e.World;
        Object.Order = Dragged;
        Swell(1.25f);
        manager.PickUp();
    }

    void IHoldable.OnHold(PointerEvent e)
    {
        if (!isDragging) return;
        Object.WorldAt = e.World + offset;
        manager.LightCellUnder(this);
    }

    void IReleasable.OnRelease(PointerEvent e)
    {
        // False after a refused press, or when Leave took the piece away in mid-drag.
        if (!isDragging) return;
        (isDragging, Object.WorldAt) = (false, e.World + offset);
        Swell(1);
        Drop();
    }

    void IHoverable.OnEnter(PointerEvent e)
    {
        if (CanBeTaken && !isDragging) Swell(1.12f);
    }

    void IHoverable.OnLeave(PointerEvent e)
    {
        // canPlay isn't asked here, so a swollen piece shrinks back even if play has stopped
        // meanwhile.
        if (CurrentPoint is null && !isDragging) Swell(1);
    }
}
