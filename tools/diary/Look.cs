using Zeza.Engine;

namespace Zeza.Tools;

/// <summary>How a thing looks by itself, whatever it lies in: roughly, so that whoever moves it a little changes nothing.</summary>
internal readonly record struct Look(bool Seen, string Text, int X, int Y, int Turn, int Width, int Height, (int Width, int Height) Size, int Alpha, string Image, int Fill, Colour Tint, Colour? Glow, bool Rests, Colour Ink)
{
    const int Rough = 10;

    /// <summary>What nothing need be said about.</summary>
    public static readonly Look Plain = new(false, "", 0, 0, 0, Rough, Rough, default, Rough, "", Rough, Colour.White, null, false, Colour.White);

    public static Look Of(SceneObject thing)
    {
        var (picture, label) = (thing.Get<Picture>(), thing.Get<Label>());
        return new Look(
            thing.Shown && thing.Alpha > 0.05f, label?.Text.ReplaceLineEndings(" ") ?? "",
            Round(thing.At.X / Rough), Round(thing.At.Y / Rough), Round(thing.Turn / Rough) % (360 / Rough),
            Round(thing.Scale.X * CosOf(thing.FlipY) * Rough), Round(thing.Scale.Y * CosOf(thing.FlipX) * Rough),
            (Round(thing.Size.X / Rough), Round(thing.Size.Y / Rough)), Round(thing.Alpha * Rough),
            Path.GetFileName(picture?.Image?.Name) ?? "", Round((picture?.Fill ?? 1) * Rough), picture?.Colour ?? Colour.White, picture?.Glow,
            thing.Get<Widget>() is { Usable: false }, label?.Colour ?? Colour.White);

        static int Round(float value) => (int)MathF.Round(value);
        static float CosOf(float degrees) => MathF.Cos(degrees * MathF.PI / 180);
    }

    /// <summary>The same thing, if it still lay as it did, and were as clear and as full.</summary>
    public Look LyingAs(Look last) => last with { Seen = Seen, Text = Text, Image = Image, Rests = Rests };

    /// <summary>What has to be said of it, and which part that is, to who knows how it was.</summary>
    public IEnumerable<(int Part, string Look)> Since(Look last) => Parts.Index().Zip(last.Parts).Where(pair => pair.First.Item != pair.Second).Select(pair => pair.First);

    /// <summary>What is said of it, each part in a place of its own: whether it is seen, and its text, come first.</summary>
    string[] Parts =>
    [
        Seen ? "seen" : "gone", $"\"{Text}\"", $"at {Rough * X},{Rough * Y}", $"turned {Rough * Turn}", FormattableString.Invariant($"sized {(float)Width / Rough}x{(float)Height / Rough}"), $"{Rough * Size.Width}x{Rough * Size.Height}",
        $"{Rough * Alpha}% clear", Image, $"{Rough * Fill}% full", $"{Tint}", $"glow {Glow}", Rests ? "(off)" : "(on)", $"in {Ink}",
    ];
}
