using System.Runtime.CompilerServices;

namespace Zeza.Engine;

/// <summary>Something that lives in a scene; once destroyed it compares equal to null, wherever a reference to it is still held.</summary>
/// <remarks>Ask with == and !=. The operators "is null", "?." and "??" see the bare reference: write <c>Alive()?.</c> there.</remarks>
public abstract class Entity
{
    public bool Destroyed { get; private protected set; }

    public static bool operator ==(Entity? a, Entity? b) => ReferenceEquals(a.Alive(), b.Alive());
    public static bool operator !=(Entity? a, Entity? b) => !(a == b);
    public override bool Equals(object? obj) => ReferenceEquals(this, obj);
    public override int GetHashCode() => RuntimeHelpers.GetHashCode(this);
}

/// <summary>Turns a reference to a destroyed thing into null.</summary>
public static class EntityExtensions
{
    public static T? Alive<T>(this T? entity) where T : Entity => entity is { Destroyed: false } ? entity : null;
}
