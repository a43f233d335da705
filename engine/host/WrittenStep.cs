namespace Zeza.Engine;

/// <summary>One step of a list, as it stands there.</summary>
public sealed record WrittenStep(int Line, string[] Words)
{
    /// <summary>Whether the pointer goes down in it.</summary>
    public bool Touches => Words[0] is "tap" or "answer" or "drag" or "swipe" or "press";

    public override string ToString() => string.Join(' ', Words);
}

/// <summary>A step of a script that can't be done, or an expectation that isn't met.</summary>
public sealed class StepException(string fault) : Exception(fault);
