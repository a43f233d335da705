using System.Collections;
using Zeza.Engine;

namespace Zeza_Common.Earn_Coins_P6;

/// <summary>What a thing is in the moth's sky.</summary>
public enum ZezaFlapEnum { player, coin, obstacle }

/// <summary>The moth, a star, or something solid. Stars and stretches of obstacles drift to the left, a little faster with each second.</summary>
public sealed class ZezaFlapIdentity : Component, ITriggered, IKnocked
{
    const float FirstDistance = 45;

    public ZezaFlapEnum objIdentity;

    /// <summary>Where it has left the world, in world units.</summary>
    public float endPos = -13;

    /// <summary>Its speed is the product of the two; the first grows by the seconds that it has flown.</summary>
    public float distance { get; private set; }
    public float Speed { get; private set; }

    static ZezaFlapManager Manager => ZezaFlapManager.Instance!;
    Body rb => Get<Body>()!;

    // A hidden body keeps its speed.
    protected override void OnDisabled() => Get<Body>()?.Velocity = Vec.Zero;

    public void CanMove(float speed)
    {
        (distance, Speed) = (FirstDistance, speed);
        StopRoutines();
        StartRoutine(ObjMoveX());
    }

    IEnumerator ObjMoveX()
    {
        while (Object.WorldAt.X > endPos)
        {
            distance += Stage.Time.Delta;
            rb.Velocity = new Vec(-distance * Speed, 0);
            yield return Wait.Frame;
        }
        Object.Hide();
        Manager.CheckPool();
    }

    void ITriggered.OnTriggerEnter(Collider other)
    {
        if (Meets(other, ZezaFlapEnum.coin)) Manager.IncreaseCoinCount(other.Object);
    }

    void IKnocked.OnContact(Contact contact)
    {
        if (Meets(contact.Other, ZezaFlapEnum.obstacle)) Manager.GameOver(contact.Other.Object);
    }

    bool Meets(Collider other, ZezaFlapEnum role) =>
        objIdentity == ZezaFlapEnum.player && other.Object.GetInParents<ZezaFlapIdentity>()?.objIdentity == role;
}
