using System.Text;

namespace Zeza.Engine;

/// <summary>How long a line has to stay to be read.</summary>
public static class Reading
{
    // For who reads slowly: with the blanks between the words that is about twelve signs a second.
    const float ToBegin = 2, LettersASecond = 10;

    // From here on a sign is a syllable or a word: Chinese, Japanese, Korean.
    const int FirstWideSign = 0x3040;

    public static float Seconds(string text)
    {
        var letters = Syllables.WithoutTags(text).EnumerateRunes().Where(Rune.IsLetterOrDigit);
        return ToBegin + letters.Sum(letter => letter.Value >= FirstWideSign ? 2 : 1) / LettersASecond;
    }
}
