using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>A ticket at the lower edge that says how something went, and goes by itself.</summary>
public sealed class WordSlip : Component
{
    public const float Briefly = 2, AtLength = 5;

    public required Label Text;
    public required SceneObject Good, Bad, Busy;

    double until;

    public void Say(string key, float seconds = AtLength)
    {
        Show(key, Good, seconds);
        PageSounds.Play("message_in");
    }

    public void Refuse(string key)
    {
        Show(key, Bad, AtLength);
        PageSounds.Play("error");
    }

    /// <summary>Stays until it is hidden, or says something else.</summary>
    public void Wait() => Show("Social_Waiting", Busy, float.PositiveInfinity);

    void Show(string key, SceneObject sign, float seconds)
    {
        Object.Hide(); // so that it comes in anew
        (Text.Text, until) = (LocalizationManager.Localize(key), Stage.Time.RealNow + seconds);
        foreach (var one in new[] { Good, Bad, Busy }) one.Shown = one == sign;
        Object.Show();
    }

    protected override void OnFrame()
    {
        if (Stage.Time.RealNow >= until) Object.Hide();
    }
}
