using System.Collections.Concurrent;

namespace Zeza.Engine;

/// <summary>What went wrong or is worth knowing, one line each, on the error stream.</summary>
public static class Log
{
    public enum Level { Info, Warning, Error }

    static readonly ConcurrentDictionary<string, bool> hidden = [];

    /// <summary>Also told to whoever listens, on the thread that logs.</summary>
    public static event Action<Level, string>? Written;

    /// <summary>Lines below this level are told to listeners only.</summary>
    public static Level Shown { get; set; } = Level.Warning;

    /// <summary>From now on a word is left out wherever it would be told: in addresses it lets others in.</summary>
    public static void Hide(string word)
    {
        if (word != "") hidden.TryAdd(word, true);
    }

    public static void Info(string text) => Write(Level.Info, text);
    public static void Warn(string text) => Write(Level.Warning, text);
    public static void Error(string text) => Write(Level.Error, text);

    /// <summary>Lets an operation go on by itself, and tells when it fails.</summary>
    public static async void Watch(Task operation, string what)
    {
        try { await operation; }
        catch (Exception e) { Error($"{what}: {e.Message}"); }
    }

    static void Write(Level level, string text)
    {
        foreach (string word in hidden.Keys) text = text.Replace(word, "…");
        if (level >= Shown) Console.Error.WriteLine($"{level.ToString().ToLowerInvariant()}: {text}");
        Written?.Invoke(level, text);
    }
}
