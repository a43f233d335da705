using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Shows which piece the player has chosen or holds: it glows, and lies in front of the others.</summary>
public sealed class Spotlight
{
    const float GrowSeconds = 0.15f;

    static readonly Colour Warm = new(1, 0.82f, 0.42f);

    readonly Dictionary<SceneObject, (Vec Drawn, Tween? Growing)> sizes = [];
    (SceneObject Piece, int Index, Picture? Face)? lit;

    /// <summary>Lights a piece in place of the one before, and leaves it among the others: rings lie within each other.</summary>
    public void Glow(SceneObject piece)
    {
        Off();
        var face = piece.GetInChildren<Picture>().FirstOrDefault();
        face?.Glow = Warm;
        lit = (piece, piece.Index, face);
    }

    /// <summary>Lights a piece in place of the one before, and brings it to the front.</summary>
    /// <param name="scale">How much larger it is than it was drawn.</param>
    public void On(SceneObject piece, float scale = 1, float seconds = GrowSeconds)
    {
        Glow(piece);
        piece.ToFront();
        Resize(piece, scale, seconds);
    }

    /// <param name="only">If one is named, another piece stays lit.</param>
    public void Off(SceneObject? only = null)
    {
        if (lit is not var (piece, index, face) || only is not null && only != piece) return;
        lit = null;
        piece.Index = index;
        face?.Glow = null;
        Resize(piece, 1);
    }

    /// <summary>Lets a piece grow or shrink, measured by the size in which it was drawn.</summary>
    public void Resize(SceneObject piece, float scale, float seconds = GrowSeconds)
    {
        var (drawn, growing) = sizes.GetValueOrDefault(piece, (piece.Scale, null));
        growing?.Kill();
        if (seconds == 0) piece.Scale = drawn * scale;
        sizes[piece] = (drawn, seconds == 0 ? null : piece.ScaleTo(drawn * scale, seconds).With(Ease.OutBack));
    }
}
