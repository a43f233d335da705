/*
 * Turns the text of a scene file into typed values, and says what was expected where the text
 * doesn't fit. Simple types go through a table that pairs a parser with a description, while enums
 * are matched by their names. Callers ask Knows first, then Read, and take the wording for a
 * message from Expected.
 */
using System.Globalization;

namespace Zeza.Engine.SceneFiles;

/// <summary>The types whose values are written as one word, and how.</summary>
internal static class TextValues
{
    delegate bool Parse<T>(string text, out T value);

    static readonly Dictionary<Type, (Func<string, object?> Read, string Expected)> Types = new()
    {
        [typeof(int)] = Of<int>((string t, out int v) => int.TryParse(t, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out v), "a whole number"),
        [typeof(long)] = Of<long>((string t, out long v) => long.TryParse(t, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out v), "a whole number"),
        [typeof(float)] = Of<float>((string t, out float v) => Number(t, out v), "a number"),
        [typeof(double)] = Of<double>((string t, out double v) => double.TryParse(t, NumberStyles.Float, CultureInfo.InvariantCulture, out v), "a number"),
        [typeof(bool)] = Of<bool>((string t, out bool v) => (v = t == "true") || t == "false", "true or false"),
        [typeof(char)] = Of<char>((string t, out char v) => char.TryParse(t, out v), "one character"),
        [typeof(Vec)] = Of<Vec>(Point, "a point such as 12.5,-40"),
        [typeof(Colour)] = Of<Colour>(Colour.TryParse, "a colour such as #ffcc00 or, half clear, #ffcc0080"),
    };

    public static bool Knows(Type type) => type.IsEnum || Types.ContainsKey(type);

    /// <summary>Reads a value; none if the text isn't one.</summary>
    public static object? Read(Type type, string text)
    {
        if (Types.TryGetValue(type, out var known)) return known.Read(text);
        if (!type.IsEnum) return null;
        // Names only: a number would say nothing to the reader, and silently mean another value one day.
        string[] names = Element.Words(text);
        bool several = type.IsDefined(typeof(FlagsAttribute), false);
        // Names must match exactly, case included. Two words such as "Left Right" pass only for an
        // enum with the Flags attribute, and a digit such as "1" fails as it isn't a name.
        if (names.Length == 0 || names.Length > 1 && !several || names.Except(Enum.GetNames(type)).Any()) return null;
        return Enum.Parse(type, string.Join(',', names));
    }

    /// <summary>
    /// Throws for a type that Knows denies, since the table has no entry for it.
    /// </summary>
    public static string Expected(Type type, string text = "") =>
        type.IsEnum ? $"one of {type.Name}; {Faults.Expected(text, Enum.GetNames(type))}" : Types[type].Expected;

    /// <summary>
    /// Boxes the parsed value, so that null can only mean that the text was refused.
    /// </summary>
    static (Func<string, object?>, string) Of<T>(Parse<T> parse, string expected) => (text => parse(text, out var value) ? value : null, expected);

    /// <summary>Numbers with spaces between them; none if there is anything else.</summary>
    public static float[] Numbers(string text)
    {
        // NaN can mark a bad word because Number never accepts it: "1 x 3" gives an empty array,
        // not two numbers.
        var numbers = Element.Words(text).Select(word => Number(word, out float value) ? value : float.NaN).ToArray();
        return Array.Exists(numbers, float.IsNaN) ? [] : numbers;
    }

    /// <summary>
    /// TryParse alone would let "NaN" and "Infinity" through.
    /// </summary>
    static bool Number(string text, out float value) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out value) && float.IsFinite(value);

    static bool Point(string text, out Vec value)
    {
        value = default;
        // Exactly two parts: "1,2,3" fails. The comma is free to separate them, as this number
        // style allows no thousands separators.
        if (text.Split(',') is not [var first, var second] || !Number(first, out float x) || !Number(second, out float y)) return false;
        value = new Vec(x, y);
        return true;
    }
}
