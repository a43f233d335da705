/*
 * Estimates the syllables of a written line and where its phrases end, for SpokenTune to turn into
 * rhythm and tune. Of strips tags and accents, then hands each character with its neighbours to
 * Read, which begins or lengthens syllables and ends words or phrases. What a character does
 * depends on what earlier ones left behind: the onset, whether a word or a run of vowels is open,
 * and the share of a syllable that is due. So a reader serves one line, read in order.
 */
using System.Text;

namespace Zeza.Engine;

/// <summary>Hears the syllables in a written line, in any script.</summary>
sealed class Syllables
{
    const string Vowels = "aeiouyæœøıαειουηωаеиоуэыяюіє";

    readonly List<Syllable> found = [];
    readonly bool japanese;
    float due;
    bool inWord, afterVowel;
    Onset onset;

    Syllables(string line) => japanese = line.Any(c => c is >= 'ぁ' and <= 'ヿ');

    public static List<Syllable> Of(string line)
    {
        // Taken apart, letters lose their accents and a Korean syllable shows its vowel.
        string apart = WithoutTags(line).Normalize(NormalizationForm.FormD).ToLowerInvariant();
        string plain = string.Concat(apart.Where(c => c is < '\u0300' or > '\u036f'));
        var reader = new Syllables(line);
        for (int i = 0; i < plain.Length; i++) reader.Read(plain[i], i > 0 ? plain[i - 1] : ' ', i + 1 < plain.Length ? plain[i + 1] : ' ');
        // Gives the last syllable an ending even where the line has no mark; SpokenTune cuts its
        // phrases at endings and relies on finding one.
        reader.EndPhrase(Ending.Fall);
        return reader.found;
    }

    public static string WithoutTags(string line)
    {
        var text = new StringBuilder();
        for (int at = 0; at < line.Length;)
        {
            // A '<' that is never closed stays in the text, with all that follows it.
            int open = line.IndexOf('<', at), close = open < 0 ? -1 : line.IndexOf('>', open);
            text.Append(line, at, (close < 0 ? line.Length : open) - at);
            at = close < 0 ? line.Length : close + 1;
        }
        return text.ToString();
    }

    void Read(char c, char before, char after)
    {
        // A dot, comma or colon right before a letter or digit ends nothing, as in "3.5". In "..."
        // the second dot turns the fall into a trail.
        if (char.IsDigit(c)) Begin(c, 1.2f);
        else if (char.IsLetter(c)) ReadLetter(c, after);
        else if (EndingOf(c) is not Ending.None and var ending && !(c is '.' or ',' or ':' && char.IsLetterOrDigit(after)))
            EndPhrase(ending == Ending.Fall && before == c ? Ending.Trail : ending);
        else if (char.IsWhiteSpace(c) && IsThai(before)) EndPhrase(Ending.Comma);
        else if (char.IsWhiteSpace(c) || c == '-') EndWord();
    }

    void ReadLetter(char c, char after)
    {
        switch (c)
        {
            case 'ー' or 'っ' or 'ッ' or 'ん' or 'ン':
                Lengthen(0.7f);
                return;
            case 'ゃ' or 'ゅ' or 'ょ' or 'ャ' or 'ュ' or 'ョ':
                return;
        }
        // A run of vowels makes one syllable. A last e only lengthens the one before: "made" is
        // one syllable of weight 1.3, while "the" keeps its e, as nothing has begun the word yet.
        bool vowel = Vowels.Contains(c) || c is >= '\u1161' and <= '\u1175';
        if (vowel && !afterVowel && c == 'e' && !char.IsLetter(after) && inWord && due == 0)
            Lengthen(0.3f); // Half the languages swallow it.
        else if (vowel && !afterVowel) Begin(c, 1);
        else if (!vowel) Count(c, after);
        afterVowel = vowel;
        if (!vowel) onset = OnsetOf(c);
    }

    /// <summary>Where a script leaves vowels out, letters are counted.</summary>
    void Count(char c, char after)
    {
        float each = c switch
        {
            >= '\u0590' and <= '\u07ff' => 0.5f,                        // Hebrew, Arabic
            >= '\u0900' and <= '\u0dff' => after == '\u094d' ? 0 : 0.8f, // Devanagari and its sisters: a joined letter has no vowel
            >= '\u0e00' and <= '\u0eff' => 0.4f,                        // Thai, Lao
            >= 'ぁ' and <= 'ヿ' => 1,
            >= '\u3400' and <= '\u9fff' => 1,
            _ => 0,
        };
        if (each == 0) return;
        // The first counted letter of a word begins a syllable at once, later ones when a whole
        // one is due: five Arabic letters at 0.5 begin syllables at the first, third and fifth.
        due += each;
        if (due < 1 && inWord) return;
        due = Math.Max(0, due - 1);
        Begin(c, c switch
        {
            >= 'ぁ' and <= 'ヿ' => 0.7f,
            >= '\u3400' and <= '\u9fff' when japanese => 1.3f,
            _ => 1,
        });
    }

    void Begin(char c, float weight)
    {
        found.Add(new Syllable(onset, VowelOf(c), weight, !inWord, Ending.None));
        inWord = true;
        onset = Onset.None;
    }

    void Lengthen(float weight)
    {
        if (found.Count > 0) found[^1] = found[^1] with { Weight = found[^1].Weight + weight };
    }

    void EndWord() => (inWord, afterVowel, onset, due) = (false, false, Onset.None, 0);

    /// <summary>
    /// A mark before the first syllable has nothing to end and is dropped.
    /// </summary>
    void EndPhrase(Ending ending)
    {
        EndWord();
        // The first mark counts, but a question stays one: "what?!"
        if (found.Count > 0 && (found[^1].Ending == Ending.None || ending is Ending.Rise or Ending.Trail))
            found[^1] = found[^1] with { Ending = ending };
    }

    static Ending EndingOf(char c) => c switch
    {
        '.' or '。' or '．' or '।' or '॥' or '۔' => Ending.Fall,
        '?' or '？' or '؟' => Ending.Rise,
        '!' or '！' => Ending.Call,
        '…' => Ending.Trail,
        ',' or ';' or ':' or '、' or '，' or '；' or '：' or '،' or '؛' or '–' or '—' or '(' or ')' or '\n' => Ending.Comma,
        _ => Ending.None,
    };

    static int VowelOf(char c)
    {
        // Other letters and digits get a steady vowel from their code, within 0 to 4: '3' is 51,
        // and 51 * 7 % 5 = 2, an i.
        int known = "aeiou".IndexOf(c);
        return known >= 0 ? known : c == 'y' ? 2 : c * 7 % 5;
    }

    /// <summary>
    /// Letters outside the table get 1 to 4, so never None; this rests on the order of Onset.
    /// </summary>
    static Onset OnsetOf(char c) => c switch
    {
        'm' or 'n' => Onset.Hum,
        'l' or 'r' or 'w' or 'j' => Onset.Glide,
        'b' or 'd' or 'g' or 'p' or 't' or 'k' or 'c' or 'q' or 'x' => Onset.Stop,
        's' or 'f' or 'v' or 'z' or 'h' => Onset.Breath,
        _ => (Onset)(c * 5 % 4 + 1),
    };

    static bool IsThai(char c) => c is >= '\u0e00' and <= '\u0eff';
}
