using Zeza.Engine;

namespace Zeza_Common.ExtraHex;

/// <summary>The six neighbours of a cell, by their places in the board's list.</summary>
public sealed class Links
{
    public int upleft = -1, upright = -1, downleft = -1, downright = -1, left = -1, right = -1;

    public IEnumerable<int> All => new[] { upleft, upright, downleft, downright, left, right }.Where(place => place >= 0);
}

/// <summary>A compartment of the tray. Who taps it sends the waiting piece there.</summary>
public sealed class Point : Component, IClickable
{
    public required SceneObject Light;

    Manager manager = null!;

    public Card? card { get; internal set; }
    public bool isEmpty => card is null;
    internal Point[] Neighbours { get; private set; } = [];

    /// <summary>Whether it shows that it would take the piece above it.</summary>
    internal bool Lit
    {
        set
        {
            if (field == value) return;
            field = value;
            Stage.Tweens.KillOf(Light);
            Light.FadeTo(value ? 1 : 0, 0.12f);
        }
    }

    internal void Begin(Manager game, Point[] neighbours) => (manager, Neighbours) = (game, neighbours);

    void IClickable.OnClick(PointerEvent e) => manager.Send(this);

    /// <summary>This cell and all that are joined to it through pieces of its piece's kind.</summary>
    public List<Point> Group()
    {
        List<Point> group = [this];
        for (int i = 0; i < group.Count; i++)
        {
            var alike = group[i].Neighbours.Where(cell => cell.card?.value == card!.value);
            group.AddRange([.. alike.Except(group)]);
        }
        return group;
    }
}
