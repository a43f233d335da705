using System.Text.Json;

namespace Zeza.Engine;

/// <summary>Where phrases end in a language that writes no spaces, weighed by the signs around each place.</summary>
sealed class Phrases
{
    // The weights of a file go by such names; each stands for the signs from one place to another, seen from where a phrase may end.
    static readonly (string Name, int From, int To)[] windows =
    [
        ("UW1", -3, -2), ("UW2", -2, -1), ("UW3", -1, 0), ("UW4", 0, 1), ("UW5", 1, 2), ("UW6", 2, 3),
        ("BW1", -2, 0), ("BW2", -1, 1), ("BW3", 0, 2),
        ("TW1", -3, 0), ("TW2", -2, 1), ("TW3", -1, 2), ("TW4", 0, 3),
    ];

    readonly Dictionary<string, int>[] weights;
    readonly int half;

    Phrases(Dictionary<string, Dictionary<string, int>> named)
    {
        weights = [.. windows.Select(window => named.GetValueOrDefault(window.Name) ?? [])];
        half = weights.Sum(group => group.Values.Sum()) / 2;
    }

    /// <summary>Reads what a file knows about a language. Without it no place is better than another.</summary>
    public static Phrases Read(string file)
    {
        try
        {
            return new(JsonSerializer.Deserialize<Dictionary<string, Dictionary<string, int>>>(File.ReadAllBytes(file)) ?? []);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or JsonException)
        {
            Log.Info($"{file} can't be read, and lines end anywhere: {e.Message}");
            return new([]);
        }
    }

    /// <summary>Whether a phrase begins here.</summary>
    public bool BeginsAt(int place, ReadOnlySpan<char> text)
    {
        int weight = 0;
        for (int i = 0; i < windows.Length; i++)
        {
            int from = place + windows[i].From, to = place + windows[i].To;
            if (from < 0 || to > text.Length) continue;
            weights[i].GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(text[from..to], out int one);
            weight += one;
        }
        return weight > half;
    }
}
