using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Lets the far part of a close-up agree with its room: its layer "far-door" is shown as long as the room's "door" is.</summary>
public sealed class AsInTheRoom : Component
{
    const string Far = "far-";

    List<(SceneObject Copy, SceneObject? Original)> followers = [];

    public required SceneObject Room;

    IEnumerable<(SceneObject Copy, SceneObject? Original)> Pairs
    {
        get
        {
            var layers = Room.Tree().ToList();
            foreach (var copy in Object.Tree())
                if (copy.Name.StartsWith(Far, StringComparison.Ordinal)) yield return (copy, layers.Find(layer => copy.Name.AsSpan(Far.Length).SequenceEqual(layer.Name)));
        }
    }

    protected override void OnEnabled()
    {
        followers = [.. Pairs];
        Follow();
    }

    // What is done in the close-up may change its room at once.
    protected override void OnFrame() => Follow();

    void Follow()
    {
        foreach (var (copy, original) in followers) copy.Shown = original!.Shown;
    }

    public override IEnumerable<string> Check() =>
        Pairs.Where(pair => pair.Original is null).Select(pair => $"{Room.Name} has no layer for {pair.Copy.Name} to follow");
}
