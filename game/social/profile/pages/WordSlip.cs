using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>A ticket at the lower edge that says how something went, and goes by itself.</summary>
public sealed class WordSlip : Component
{
    public const float Briefly = 2, AtLength = 5, ToCopy = 30;

    public required Label Text;
    public required SceneObject Good, Bad, Busy;

    float left;

    public void Say(string key, float seconds = AtLength) => Tell(LocalizationManager.Localize(key), seconds);

    /// <summary>Tells what the player has to write somewhere else, and stays until he can have done so.</summary>
    public void Explain(string key, string what) => Tell(LocalizationManager.Localize(key, what), ToCopy);

    void Tell(string text, float seconds)
    {
        Show(text, Good, seconds);
        PageSounds.Play("message_in");
    }

    public void Refuse(string key)
    {
        Show(LocalizationManager.Localize(key), Bad, AtLength);
        PageSounds.Play("error");
    }

    /// <summary>Stays until it is hidden, or says something else.</summary>
    public void Wait() => Show(LocalizationManager.Localize("Social_Waiting"), Busy, float.PositiveInfinity);

    void Show(string text, SceneObject sign, float seconds)
    {
        Object.Hide(); // so that it comes in anew
        (Text.Text, left) = (text, seconds);
        foreach (var one in new[] { Good, Bad, Busy }) one.Shown = one == sign;
        Object.Show();
    }

    protected override void OnFrame()
    {
        left = IsCovered ? MathF.Max(left, Briefly) : left - Stage.Time.RealDelta;
        if (left <= 0) Object.Hide();
    }

    // By a page that has come since, as the one that waits for a player who looks elsewhere.
    bool IsCovered
    {
        get
        {
            var seen = Stage.Sight.Look();
            for (int i = seen.Length - 1; i >= 0 && !seen[i].Object.IsBelow(Object); i--)
                if (seen[i].Object.Get<PageKeys>() is { Active: true }) return true;
            return false;
        }
    }
}
