using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>The word that covers the amount panel after a try.</summary>
public sealed class PopUpDisplay : Component
{
    public const string Success = "Share_Success", Asked = "Share_Asked", AmountHeigher = "Share_Short", MaxShare = "Share_Most", NumbersOnly = "Share_Number",
        Failed = "Social_Failed";

    public required LocalizeText Text;
    public required SceneObject Good, Bad;

    public void openpopup(string key)
    {
        bool good = key is Success or Asked;
        (Text.LocalizationKey, Good.Shown, Bad.Shown) = (key, good, !good);
        PageSounds.Play(good ? "reward" : "error");
        Object.Show();
    }
}
