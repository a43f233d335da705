/*
 * Shows how a try ended: openpopup turns a name into a text, a good or bad sign and a sound, and
 * the word stays until resetPopUp hides it.
 */
using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>The word that covers the amount panel after a try.</summary>
public sealed class PopUpDisplay : Component
{
    public const string Success = "Success", Asked = "Asked", AmountHeigherGold = "AmountHeigherGold", AmountHeigherKey = "AmountHeigherKey",
        MaxShare = "MaxShare", NumbersOnly = "NumbersOnly", Failed = "Failed";

    /// <summary>
    /// A name without an entry here is shown without text.
    /// </summary>
    static readonly Dictionary<string, string> texts = new()
    {
        [Success] = "Share_Success", [Asked] = "Share_Asked", [AmountHeigherGold] = "Share_Short", [AmountHeigherKey] = "Share_Short",
        [MaxShare] = "Share_Most", [NumbersOnly] = "Share_Number", [Failed] = "Social_Failed",
    };

    public required LocalizeText Text;
    public required SceneObject Good, Bad;

    /// <param name="name">One of those above; any other one shows no word.</param>
    public void openpopup(string name)
    {
        // Whatever isn't listed here counts as bad: an empty name shows the bad sign and plays the
        // error sound, with no text.
        bool good = name is Success or Asked;
        (Text.LocalizationKey, Good.Shown, Bad.Shown) = (texts.GetValueOrDefault(name, ""), good, !good);
        Text.Object.Shown = texts.ContainsKey(name);
        PageSounds.Play(good ? "reward" : "error");
        Object.Show();
    }

    public void resetPopUp() => Object.Hide();
}
