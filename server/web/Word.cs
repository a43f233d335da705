using System.Security.Cryptography;

namespace Zeza.Server;

/// <summary>The word that lets friends in. It stands at the beginning of each path on a server.</summary>
public static class Word
{
    const string Signs = "23456789abcdefghjkmnpqrstuvwxyz"; // none alike, for people read them to each other
    const int Length = 10;

    public static string New() => RandomNumberGenerator.GetString(Signs, Length);

    /// <summary>The word that somebody has written, whatever hyphens and capitals he took; empty if it can't be one.</summary>
    public static string Read(string written)
    {
        string word = written.Replace("-", "").ToLowerInvariant();
        return word.Length == Length && word.All(Signs.Contains) ? word : "";
    }

    /// <summary>The word in a server's address or in one below it; empty if there is none.</summary>
    public static string In(string address) => Uri.TryCreate(address, UriKind.Absolute, out var place) ? In(place) : "";

    public static string In(Uri address) => address.Segments is [_, var first, ..] ? Read(first.TrimEnd('/')) : "";

    /// <summary>As people read it.</summary>
    public static string Told(string word) => $"{word[..(Length / 2)]}-{word[(Length / 2)..]}";
}
