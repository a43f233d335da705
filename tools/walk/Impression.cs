using Zeza.Engine;

namespace Zeza.Tools;

/// <summary>What somebody sees and hears in a second: what is so all the time, and what is so at any time.</summary>
internal sealed class Impression
{
    const int Glances = 4;
    const float Glance = 0.23f, Patience = 4;

    static readonly Vec nowhere = new(0, 2000);

    readonly Func<SceneObject, string[]> look;
    readonly HashSet<string> steady, ever;

    /// <param name="look">How a thing looks, if not as usual; nothing for what doesn't count.</param>
    public Impression(Headless player, Func<SceneObject, string[]>? look = null)
    {
        this.look = look ?? Look;
        player.MoveTo(nowhere);
        player.Play(Glance);
        (steady, ever) = (Now(player.Stage), Now(player.Stage));
        for (int glance = 0; glance < Glances; glance++)
        {
            player.Play(Glance);
            steady.IntersectWith(Now(player.Stage));
            ever.UnionWith(Now(player.Stage));
        }
    }

    /// <summary>What is missing and what is new after a while, or nothing.</summary>
    public string? Changes(Headless player)
    {
        player.MoveTo(nowhere);
        HashSet<string> missing = [.. steady], unknown = Now(player.Stage);
        for (float left = Patience; left > 0 && missing.Count + unknown.Count > 0; left -= Glance)
        {
            player.Play(Glance);
            var seen = Now(player.Stage);
            missing.ExceptWith(seen);
            unknown.IntersectWith(seen);
            unknown.ExceptWith(ever);
        }
        return missing.Count + unknown.Count == 0 ? null : string.Join("\n    ", ["no longer", .. missing, "but", .. unknown]);
    }

    HashSet<string> Now(Stage stage) =>
    [
        .. stage.Find.Objects().Where(thing => thing.Alpha > 0 && thing.Get<Picture>() is not { Colour.A: <= 0 }).SelectMany(look),
        .. stage.Mixer.Playing.Where(sound => sound is { Loop: true, Group: not SoundGroup.Music }).Select(sound => $"{sound.Group} goes on"),
    ];

    /// <summary>How a thing looks, in parts, since one may change all the time and the other not.</summary>
    public static string[] Look(SceneObject thing) =>
    [
        FormattableString.Invariant($"{thing.Path} is at {MathF.Round(thing.At.X) + 0f},{MathF.Round(thing.At.Y) + 0f}"),
        FormattableString.Invariant($"{thing.Path} is {thing.Scale.X:0.0} wide, {thing.Scale.Y:0.0} high and {thing.Alpha:0.0} clear"),
        $"{thing.Path} shows {thing.Get<Picture>()?.Image} {thing.Get<Picture>()?.Colour} {thing.Get<Picture>()?.Glow} {thing.Get<Label>()?.Text}",
        $"{thing.Path} can be used: {thing.Get<Widget>()?.Usable}",
        $"{thing.Path} is turned by {(MathF.Round(thing.Turn) % 360 + 360) % 360}",
    ];
}
