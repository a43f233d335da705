using Orun_Plix;
using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Shows below a price in gold why it isn't paid in tickets: the price in those, in red, and a counter with the few that the player has.</summary>
public sealed class TooFew : Component
{
    const string Path = "Level/TooFew";
    const float Below = 33;

    public required Picture Sign, Counter;
    public required Label Price, Owned;

    /// <summary>Hangs one below a badge.</summary>
    public static TooFew Hang(SceneObject badge)
    {
        var made = badge.Stage.Content.Template(Path).Copy(badge);
        made.At = new Vec(0, -Below);
        return made.Get<TooFew>()!;
    }

    public void Show(Currency of, int owned, int needed)
    {
        Sign.Image = Stage.Images.Load("art/ui/" + of.Sign());
        Counter.Image = Stage.Images.Load("art/ui/" + of.Counter());
        (Price.Text, Owned.Text) = ($"-{needed}", $"{owned}");
        Object.Show();
    }
}
