using Zeza.Engine;
using Zeza_Common;

namespace Zeza.ExtraPuzzle_2;

/// <summary>The spindle. Its own object flips and the one inside turns: on a single object, a flip after a quarter turn would only swap sides.</summary>
public sealed class Board : Component
{
    public required SceneObject Turning;

    /// <summary>What a crate is made of, and what lies in it.</summary>
    public required Template Slot, Wall, Piece;

    /// <summary>The potato, and then the fruits by their codes.</summary>
    public required List<Image> Looks;

    /// <summary>The juice of each of <see cref="Looks"/>, and what splashes it.</summary>
    public required List<Colour> Juices;
    public required Template Effect;
    public required SceneObject MainParent;

    /// <summary>The likeness of a fruit that is taken away, and where it goes.</summary>
    public required Template Loot;
    public required SceneObject Basket;
    public required Particles Joy;

    Tween? moving;
    Vec home;

    public bool isFlipped { get; private set; }

    protected override void OnCreated() => home = Object.At;

    /// <summary>Raises the crate above the panel of a loss, which would hide the fruit that is left, or lets it down again.</summary>
    public void Lift(bool up) => Object.MoveLocalTo(home + Vec.Up * (up ? 80 : 0), 0.3f).With(Ease.OutQuad);

    /// <summary>Counter-clockwise on the screen, whichever side is up.</summary>
    public Tween RotateByAngle(float angle, float seconds) => moving = Turning.TurnBy(isFlipped ? -angle : angle, seconds).With(Ease.InOutCubic);

    public Tween flipTheBoard(float seconds)
    {
        isFlipped = !isFlipped;
        return moving = this.Tween(() => Object.FlipX, flip => Object.FlipX = flip, isFlipped ? 180 : 0, seconds).With(Ease.InOutCubic);
    }

    public void resetBoard()
    {
        moving?.Kill();
        Lift(false);
        (Turning.Turn, isFlipped, Object.FlipX) = (0, false, 0);
    }

    /// <summary>Undoes the crate's turn and flip for a thing inside it.</summary>
    public void KeepUpright(SceneObject thing) => (thing.Turn, thing.FlipX) = (-Turning.Turn, Object.FlipX > 90 ? 180 : 0);

    public void Steal(Colors fruit)
    {
        var loot = Loot.Copy(MainParent, copy =>
        {
            copy.WorldAt = fruit.Object.WorldAt;
            copy.Get<Picture>()!.Image = Looks[fruit.ColorCode];
        });
        loot.Sequence()
            .Next(loot.MoveTo(Basket.WorldAt, 0.8f).With(Ease.InBack))
            .Beside(loot.ScaleTo(0.5f, 0.8f).With(Ease.InQuad))
            .Then(() =>
            {
                loot.Destroy();
                if (!Stage.Tweens.IsMoving(Basket)) Basket.Squash(0.08f);
            });
    }

    /// <summary>Everything is in the basket.</summary>
    public void Rejoice()
    {
        Joy.Play();
        Basket.Punch(0.2f, 0.7f, swings: 5);
    }

    public void Splash(Colors fruit) => Effect.Copy(MainParent, splash =>
    {
        splash.WorldAt = fruit.Object.WorldAt;
        splash.Get<Particles>()!.Colour = Juices[fruit.ColorCode];
    });
}
