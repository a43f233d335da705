namespace Zeza.Engine;

/// <summary>Is told when a collider comes into one of this object's, stays in it and leaves it, one of the two being a trigger; scripts may move either.</summary>
public interface ITriggered
{
    void OnTriggerEnter(Collider other) { }
    void OnTriggerStay(Collider other) { }

    /// <param name="hidden">One of the two was hidden, switched off or destroyed inside the other.</param>
    void OnTriggerLeave(Collider other, bool hidden) { }
}

/// <summary>Two solid colliders that knock together: the other one, where, and how fast they met, in world units a second.</summary>
public readonly record struct Contact(Collider Mine, Collider Other, Vec At, Vec Normal, Vec Speed);

/// <summary>Is told when a solid collider of this object meets another one, and when they part.</summary>
public interface IKnocked
{
    void OnContact(Contact contact) { }
    void OnContactEnd(Collider other) { }
}
