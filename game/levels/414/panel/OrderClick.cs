namespace Zeza_Common.Zeza_Level_414;

/// <summary>One stage of the ticket machine: a queue that walks past, and whose faces want to be pressed as it stood.</summary>
public sealed class OrderClick
{
    public required List<int> OrderGo;
}
