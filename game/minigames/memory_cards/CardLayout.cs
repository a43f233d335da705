using Zeza.Engine;

namespace Zeza_Common.Earn_Coins_P1;

/// <summary>How the cards of a level lie.</summary>
public sealed class CardLayout
{
    const float Gap = 1.1f, Largest = 1.45f;

    /// <summary>Rows from the top with slashes between, each in the middle: an o is a card, a dot a gap, as in "ooo/o.o/ooo".</summary>
    public required string Rows;

    public int Count => Rows.Count(place => place == 'o');

    /// <summary>The places of the cards, and how large they can be in this room.</summary>
    public (Vec[] Places, float Scale) Fit(Vec card, Vec room)
    {
        string[] rows = Rows.Split('/');
        var step = card * Gap;
        float scale = Math.Min(Largest, Math.Min(room.X / (step.X * rows.Max(row => row.Length)), room.Y / (step.Y * rows.Length)));
        var places =
            from row in rows.Index()
            from place in row.Item.Index()
            where place.Item == 'o'
            select new Vec(place.Index - (row.Item.Length - 1) / 2f, (rows.Length - 1) / 2f - row.Index) * step * scale;
        return ([.. places], scale);
    }
}

/// <summary>The faces of one kind.</summary>
public sealed class CardFaces : DataFile
{
    public List<Image> Images = [];
}
