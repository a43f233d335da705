using Zeza.Engine;

namespace Zeza.Tests;

/// <summary>Where all that can be seen lies on the canvas, and how: by that a wrong way or pace is seen, also of what has never moved.</summary>
sealed class Pieces
{
    HashSet<(string Look, string Place)> lying = [];

    /// <summary>What lies where it didn't before, and where it no longer does. All in tens: whoever moves something a little needn't renew a diary.</summary>
    public IEnumerable<string> Changes(Stage stage)
    {
        var before = lying;
        lying =
        [
            .. from thing in stage.Find.Objects()
               where thing.Get<Drawn>() is not (null or Particles) && OpacityOf(thing) > 0.05f
               select (LookOf(thing), $"{Tens(thing.CanvasAt.X)},{Tens(thing.CanvasAt.Y)}"),
        ];
        return lying.Except(before).Concat(before.Except(lying).Select(gone => (gone.Look, Place: $"not {gone.Place}")))
            .GroupBy(piece => piece.Look, piece => piece.Place).OrderBy(same => same.Key, StringComparer.Ordinal).Select(same => $"  lies  {same.Key}: {string.Join(' ', same)}");
    }

    static string LookOf(SceneObject thing)
    {
        var picture = thing.Get<Picture>();
        var size = thing.Size * thing.WorldScale;
        int turn = (Tens(thing.WorldTurn) % 360 + 360) % 360, clear = Tens(100 * OpacityOf(thing));
        string?[] parts =
        [
            Path.GetFileName(picture?.Image?.Name) ?? thing.Name, $"{Tens(size.X)}x{Tens(size.Y)}", turn == 0 ? null : $"turned {turn}", clear == 100 ? null : $"{clear}% clear",
            (picture?.Colour ?? thing.Get<Label>()?.Colour) is { } colour && colour != Colour.White ? $"{colour}" : null,
            picture?.Glow is { } glow ? $"glow {glow}" : null, picture is null or { Fill: 1 } ? null : $"{Tens(100 * picture.Fill)}% full",
        ];
        return string.Join(' ', parts.OfType<string>());
    }

    static float OpacityOf(SceneObject thing)
    {
        float alpha = 1;
        for (var at = thing; at is not null; at = at.Parent) alpha *= at.Alpha;
        return alpha;
    }

    static int Tens(float value) => (int)Math.Round(value / 10) * 10;
}
