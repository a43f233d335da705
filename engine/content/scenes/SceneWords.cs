namespace Zeza.Engine.SceneFiles;

/// <summary>Words of the format that stand for classes of the engine; their members are written with a small letter too.</summary>
internal static class SceneWords
{
    public static readonly Dictionary<string, Type> Types = new()
    {
        ["animator"] = typeof(Animator),
        ["clip"] = typeof(AnimationClip),
        ["move"] = typeof(ClipMove),
        ["scale"] = typeof(ClipScale),
        ["turn"] = typeof(ClipTurn),
        ["flip"] = typeof(ClipFlip),
        ["fade"] = typeof(ClipFade),
        ["show"] = typeof(ClipShow),
        ["hide"] = typeof(ClipHide),
        ["swap"] = typeof(ClipSwap),
        ["call"] = typeof(ClipCall),
    };

    /// <summary>What a name written with a small letter is called in the classes.</summary>
    public static string Large(string word) => char.ToUpperInvariant(word[0]) + word[1..];
}
