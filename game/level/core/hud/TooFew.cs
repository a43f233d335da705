using Orun_Plix;
using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Shows beside a price in gold why it isn't paid in tickets: a counter with how many of those that it takes the player has.</summary>
public sealed class TooFew : Component
{
    const string Path = "Level/TooFew";
    const float Row = 33;

    public required Picture Counter;
    public required Label Owned;

    /// <summary>Hangs one below a badge, or above it where something else lies below.</summary>
    public static TooFew Hang(SceneObject badge, bool above)
    {
        var made = badge.Stage.Content.Template(Path).Copy(badge);
        made.At = new Vec(0, above ? Row : -Row);
        return made.Get<TooFew>()!;
    }

    public void Show(Currency of, int owned, int needed)
    {
        Counter.Image = Stage.Images.Load("art/ui/" + of.Counter());
        Owned.Text = $"{owned}/{needed}";
        Object.Show();
    }
}
