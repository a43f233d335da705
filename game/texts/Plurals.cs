using Orun_Plix;

namespace Zeza_Common;

/// <summary>Chooses the form of a text that suits an amount. A text's forms stand in one line with bars between, as in "key|keys".</summary>
/// <remarks>A language that needs fewer forms than its rule knows leaves out the last ones.</remarks>
static class Plurals
{
    public static string FormFor(this Languages language, int amount, string text)
    {
        string[] forms = text.Split('|');
        return forms[Math.Min(Place(language, amount), forms.Length - 1)];
    }

    static int Place(Languages language, int amount) => language switch
    {
        Languages.ARABIC => (amount, amount % 100) switch { (1, _) => 0, (2, _) => 1, (_, >= 3 and <= 10) => 2, _ => 3 },
        Languages.CZECH => amount switch { 1 => 0, >= 2 and <= 4 => 1, _ => 2 },
        Languages.POLISH => amount == 1 ? 0 : EndsLikeAFew(amount) ? 1 : 2,
        Languages.RUSSIAN => amount % 10 == 1 && amount % 100 != 11 ? 0 : EndsLikeAFew(amount) ? 1 : 2,
        Languages.FRENCH or Languages.HINDI => amount < 2 ? 0 : 1,
        _ => amount == 1 ? 0 : 1,
    };

    static bool EndsLikeAFew(int amount) => amount % 10 is >= 2 and <= 4 && amount % 100 is < 12 or > 14;
}
