/*
 * Measures the rows between the lowest ball and the losing row, and restarts the glow only when
 * that number changes.
 */
using Zeza.Engine;

namespace Zeza_Common.Bubbles;

/// <summary>The losing line: it glows ever more as the balls come near.</summary>
public sealed class LimitLine : Component
{
    const int WarnsFromRows = 2;

    public required SceneObject Glow;
    public required BubbleSounds Sounds;

    int rowsLeft = int.MaxValue;

    public void Watch(BallField field)
    {
        int left = field.Space.LosingRow - field.Taken.Select(cell => cell.Row).DefaultIfEmpty().Max();
        if (left == rowsLeft) return;
        // Silent when balls retreat or have reached the line.
        if (left is > 0 and <= WarnsFromRows && left < rowsLeft) Sounds.Play(Sounds.Warning);
        rowsLeft = left;
        Stage.Tweens.KillOf(Glow);
        // Each swing takes 0.75 seconds with two rows left, 0.25 with none or fewer.
        if (left > WarnsFromRows) Glow.FadeTo(0, 0.3f);
        else Glow.FadeTo(1, 0.15f).Then(() => Glow.FadeTo(0.3f, 0.25f * Math.Max(1, left + 1)).With(Ease.InOutSine).Repeat(pingPong: true));
    }
}
