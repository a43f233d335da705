using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>The word that covers the amount panel after a try.</summary>
public sealed class PopUpDisplay : Component
{
    public const string Success = "Share_Success", AmountHeigher = "Share_Short", MaxShare = "Share_Most", NumbersOnly = "Share_Number",
        Failed = "Social_Failed";

    public required LocalizeText Text;
    public required SceneObject Good, Bad;

    public void openpopup(string key)
    {
        (Text.LocalizationKey, Good.Shown, Bad.Shown) = (key, key == Success, key != Success);
        PageSounds.Play(key == Success ? "reward" : "error");
        Object.Show();
    }
}
