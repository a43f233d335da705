namespace Zeza.Engine;

/// <summary>Lets a class of components come earlier (negative) or later in every pass and frame than its place in the scene file says.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class OrderAttribute(int number) : Attribute
{
    public int Number => number;
}
