using Orun_Plix;
using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Shows below a price in gold why it isn't paid in tickets: of those that it takes, the player's are bright, the missing ones dim.</summary>
public sealed class TooFew : Component
{
    const string Path = "Level/TooFew";
    const float Step = 24, Widest = 124, Edge = 16, Below = 30, Dim = 0.28f;

    public required Template Ticket;

    readonly List<SceneObject> tickets = [];

    /// <summary>Hangs one below a badge.</summary>
    public static TooFew Hang(SceneObject badge)
    {
        var made = badge.Stage.Content.Template(Path).Copy(badge);
        made.At = new Vec(0, -Below);
        return made.Get<TooFew>()!;
    }

    public void Show(Currency of, int owned, int needed)
    {
        float step = Math.Min(Step, Widest / needed);
        while (tickets.Count < needed) tickets.Add(Ticket.Copy(Object));
        for (int i = 0; i < tickets.Count; i++)
        {
            var ticket = tickets[i];
            ticket.Shown = i < needed;
            ticket.At = new Vec((i - (needed - 1) / 2f) * step, 0);
            ticket.Alpha = i < owned ? 1 : Dim;
            ticket.Get<Picture>()!.Image = Stage.Images.Load("art/ui/" + of.Sign());
        }
        Object.Size = new Vec(needed * step + Edge, Object.Size.Y);
        Object.Show();
    }
}
