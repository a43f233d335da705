using Orun_Plix;
using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Hangs under a price in gold and shows how many tickets the player has of those that would do instead.</summary>
public sealed class WhyInGoldTag : Component
{
    public required Picture Sign;
    public required Label Text;

    internal static WhyInGoldTag HangUnder(Label price) => price.Stage.Content.Template("Level/WhyInGold").Copy<WhyInGoldTag>(price.Object.Parent!, tag =>
        tag.At = new Vec(0, price.Object.At.Y - (price.Object.Size.Y + tag.Size.Y) / 2));

    internal void Show(TooFewTickets tickets)
    {
        Sign.Image = Stage.Images.Load("art/ui/" + tickets.Kind.Sign());
        Text.Text = $"{tickets.Owned}/{tickets.Needed}";
        Object.Show();
    }
}
