using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>A poster as a banner: its picture, small and still, and its line, at the middle of an edge of the screen.</summary>
public sealed class PosterStrip : Component
{
    public required SceneObject Place;
    public required LocalizeText Line;

    BannerPosition position;

    internal void Begin(Template template, BannerPosition at)
    {
        var poster = template.Copy<Poster>(Place);
        poster.Move(false);
        // Whatever a game has put here can still be tapped.
        foreach (var picture in Object.GetInChildren<Picture>(hiddenToo: true)) picture.TakesHits = false;
        (Line.LocalizationKey, position) = (poster.LineKey, at);
        OnLateFrame();
    }

    protected override void OnLateFrame() =>
        Object.At = new Vec(0, (Stage.Screen.Size.Y - Object.Size.Y) / 2 * (position == BannerPosition.Top ? 1 : -1));
}
