/*
 * Holds one card's pair number and open state and plays its movements, while the rules stay with
 * the Manager. Begin has to come first, as it sets the manager that presses are handed to. The
 * manager answers a press by calling Open, then Hop on both cards of a pair, or Close after a
 * wrong one. Leave ends the card's life.
 */
using Zeza.Engine;

namespace Zeza_Common.Earn_Coins_P1;

/// <summary>One card.</summary>
public sealed class Point : Component, IPressable, IHoverable
{
    /// <summary>What turns over, with its two sides, and the picture on the open one.</summary>
    public required SceneObject Leaf, Back, Front;
    public required Picture Face;
    public required Particles Sparks;

    /// <summary>The seconds of half a turn.</summary>
    public float rotationDuration = 0.15f;

    /// <summary>By how many degrees it may lie askew.</summary>
    public float Askew;

    Manager manager = null!;
    Tween? lifting;

    /// <summary>The two cards of a pair share it.</summary>
    public int id { get; private set; }
    public bool isOpened { get; private set; }
    public Vec Place { get; private set; }

    bool IPointerHandler.ShowsHand => !isOpened;

    internal void Begin(Manager game, int pair, Image face)
    {
        manager = game;
        id = pair;
        Face.Image = face;
        Object.Name = $"card-{pair}";
        ShowSide(open: false);
    }

    internal void Arrive(Vec place, float scale, float delay)
    {
        Place = place;
        Object.At = place + new Vec(0, Askew * 12);
        Object.Scale = Vec.Zero;
        Object.MoveLocalTo(place, 0.3f).Delay(delay).With(Ease.OutQuad);
        Object.ScaleTo(scale, 0.3f).Delay(delay).With(Ease.OutBack);
        // The random factor runs from -1 to just under 1, so an Askew of 4 tilts the card by up to
        // 4 degrees either way.
        Object.TurnTo((Stage.Chance.NextSingle() * 2 - 1) * Askew, 0.3f).Delay(delay);
    }

    /// <summary>
    /// The object lives on until it has shrunk, while the next level's cards are already being
    /// dealt.
    /// </summary>
    internal void Leave()
    {
        (On, Object.Name) = (false, "card");
        Object.ScaleTo(0, 0.2f).With(Ease.InBack).Then(Object.Destroy);
    }

    internal Wait Open()
    {
        // Set before the turn is played: the manager checks right after this call whether the last
        // card is open, and raises the win while it still turns.
        isOpened = true;
        Lift(false);
        return Wait.For(TurnOver(open: true));
    }

    /// <summary>
    /// The card counts as open until both half turns are over. At 0.15 seconds each that takes 0.3,
    /// within the 0.5 for which the manager holds back new turns after a wrong pair.
    /// </summary>
    internal void Close() => TurnOver(open: false).Then(() => isOpened = false);

    // To its edge and back, so that no side is seen mirrored.
    Tween TurnOver(bool open) => this.Sequence()
        .Next(Leaf.FlipTo(90, rotationDuration).With(Ease.InSine))
        .Call(() => ShowSide(open))
        .Next(Leaf.FlipTo(0, rotationDuration).With(Ease.OutSine));

    void ShowSide(bool open) => (Front.Shown, Back.Shown) = (open, !open);

    internal void Hop()
    {
        Sparks.Play();
        this.Sequence()
            .Next(Leaf.MoveLocalTo(new Vec(0, 22), 0.14f).With(Ease.OutQuad))
            .Next(Leaf.MoveLocalTo(Vec.Zero, 0.32f).With(Ease.OutBounce));
    }

    internal void ShakeHead() => Leaf.Shake(new Vec(7, 0), 0.35f, swings: 3);

    void Lift(bool up)
    {
        // An earlier lift may still be running, and would pull the same scale towards another
        // size.
        lifting?.Kill();
        lifting = Leaf.ScaleTo(up ? 1.06f : 1, 0.12f).With(Ease.OutQuad);
    }

    void IPressable.OnPress(PointerEvent e)
    {
        if (manager.CanTurn && isOpened) Object.Refuse("hidden_missed");
        else if (manager.CanTurn) manager.Turn(this);
        else manager.TurnNext(this);
    }

    void IHoverable.OnEnter(PointerEvent e) => Lift(!isOpened);
    void IHoverable.OnLeave(PointerEvent e) => Lift(false);
}
