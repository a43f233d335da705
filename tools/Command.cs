namespace Zeza.Tools;

/// <summary>One thing the tools can do; what it returns is the exit code.</summary>
internal sealed record Command(string Name, string Arguments, string Help, Func<string[], int> Run);
