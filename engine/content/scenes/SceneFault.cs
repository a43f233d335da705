namespace Zeza.Engine;

/// <summary>One thing that is wrong in a content file: where, what, and what was expected.</summary>
public sealed record SceneFault(string File, int Line, string Text)
{
    public override string ToString() => $"{File}({Line}): {Text}";
}

/// <summary>A content file that was refused, with all its faults.</summary>
public sealed class SceneException(IReadOnlyList<SceneFault> faults) : Exception(string.Join('\n', faults))
{
    public IReadOnlyList<SceneFault> Faults => faults;
}
