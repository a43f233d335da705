namespace Zeza_Common;

/// <summary>What a word of a script does when it is met.</summary>
enum Way
{
    /// <summary>It acts.</summary>
    Acts,

    /// <summary>It acts, unless the level's record has it already.</summary>
    Adds,

    /// <summary>The same at once, without flight or cover: the level is only just being opened.</summary>
    Puts,

    /// <summary>It does nothing.</summary>
    Rests,
}

/// <summary>Why the effects of a step are done.</summary>
enum Pass
{
    /// <summary>The step has come.</summary>
    Play,

    /// <summary>The level is opened again, and the step's row spells out what that needs.</summary>
    SpelledOut,

    /// <summary>The level is opened again, and the row says nothing of that: what lasts of the step is repeated.</summary>
    WhatLasts,
}

/// <summary>Words, by their names, with what each does in the three passes.</summary>
sealed class WordTable : Dictionary<string, Func<Pass, Way>>
{
    public void Add(Way play, Way spelledOut, Way whatLasts, params string[] words)
    {
        foreach (string word in words)
            Add(word, pass => pass switch { Pass.Play => play, Pass.SpelledOut => spelledOut, _ => whatLasts });
    }
}
