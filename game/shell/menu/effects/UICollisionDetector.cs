/*
 * Compares its own box with each listed picture in every frame, and starts a scale tween only when
 * the overlap begins or ends.
 */
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Enlarges the pictures that its own object overlaps.</summary>
public sealed class UICollisionDetector : Component
{
    public List<SceneObject> imagesToCheck = [];
    public float scaleSpeed = 5, targetScaleOnEnter = 1.05f, targetScaleOnExit = 1;

    readonly HashSet<SceneObject> overlappingImages = [];

    protected override void OnFrame()
    {
        foreach (var image in imagesToCheck)
        {
            // Half of both sizes together: widths of 100 and 60 overlap while the centres are less
            // than 80 apart.
            var (apart, reach) = (image.CanvasAt - Object.CanvasAt, (image.Size + Object.Size) / 2);
            bool overlaps = MathF.Abs(apart.X) < reach.X && MathF.Abs(apart.Y) < reach.Y;
            // Add and Remove return true only on a change, so a lasting overlap does not restart
            // the tween each frame.
            if (!(overlaps ? overlappingImages.Add(image) : overlappingImages.Remove(image))) continue;
            Stage.Tweens.KillOf(image);
            // A higher scaleSpeed shortens the tween: 5 gives 0.2 seconds.
            image.ScaleTo(overlaps ? targetScaleOnEnter : targetScaleOnExit, 1 / scaleSpeed);
        }
    }
}
