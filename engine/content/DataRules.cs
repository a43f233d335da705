namespace Zeza.Engine;

/// <summary>Marks a field that must differ between the records of one list, such as an id; the check refuses a second one.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class UniqueAttribute : Attribute;

/// <summary>Marks a list that has a place for each place of another one of the same class, or is empty.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class AsLongAsAttribute(string other) : Attribute
{
    public string Other => other;
}

/// <summary>Marks a component that has power over the player's records or the machine: a downloaded file that brings one is refused.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class NotForDownloadsAttribute : Attribute;
