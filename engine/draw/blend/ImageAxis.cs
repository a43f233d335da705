using System.Runtime.Intrinsics;

namespace Zeza.Engine;

/// <summary>Tells where in an image, from left to right or from top to bottom, the pixels of a window lie.</summary>
/// <param name="PerColumn">The way in the image from one column of the window to the next.</param>
/// <param name="Length">The image's width or height.</param>
internal readonly record struct ImageAxis(float PerColumn, float PerRow, float Start, int Length)
{
    /// <summary>The finest steps that places are counted in: 65536 a pixel.</summary>
    public const int Bits = 16, Steps = 1 << Bits;

    const float Still = 1e-6f;

    // So much of the image lies under one pixel of the window.
    readonly float step = MathF.Max(MathF.Sqrt(PerColumn * PerColumn + PerRow * PerRow), Still);

    /// <summary>The place of a pixel's middle.</summary>
    public float At(int x, int y) => (x + 0.5f) * PerColumn + (y + 0.5f) * PerRow + Start;

    /// <summary>The places of four pixels side by side.</summary>
    public Vector128<float> FourAt(int x, int y) => Vector128.Create(At(x, y)) + Vector128.Create(0f, 1, 2, 3) * PerColumn;

    /// <summary>How much of each pixel lies between the image's edges.</summary>
    public Vector128<float> Covered(Vector128<float> places) =>
        Inside(places) + Inside(Vector128.Create((float)Length) - places) - Vector128<float>.One;

    Vector128<float> Inside(Vector128<float> fromEdge) =>
        Vector128.MinNative(Vector128.MaxNative(fromEdge / step + Vector128.Create(0.5f), Vector128<float>.Zero), Vector128<float>.One);

    /// <summary>In the finest steps from the middle of the image's first pixel, and never beyond that of the last.</summary>
    public Vector128<int> Within(Vector128<float> places) => Vector128.Min(
        Vector128.ConvertToInt32Native(Vector128.ClampNative(places - Vector128.Create(0.5f), Vector128<float>.Zero, Vector128.Create((float)Length)) * Steps),
        Vector128.Create((Length - 1) * Steps - 1));

    /// <summary>Leaves those columns of a row that touch the image.</summary>
    public void Touch(int y, ref int left, ref int right) => Cut(y, -step / 2, Length + step / 2, ref left, ref right);

    /// <summary>Leaves those columns of a row that lie wholly within, with all their neighbours.</summary>
    public void Fill(int y, ref int left, ref int right)
    {
        // The finest steps add up to less than that in the widest window.
        const float lost = 1 / 8f;
        float edge = MathF.Max(step, 1) / 2 + lost;
        if (2 * edge > Length) right = left;
        else Cut(y, edge, Length - edge, ref left, ref right);
    }

    void Cut(int y, float least, float most, ref int left, ref int right)
    {
        float first = At(0, y);
        if (MathF.Abs(PerColumn) < Still)
        {
            if (first < least || first > most) right = left;
            return;
        }
        float one = (least - first) / PerColumn, other = (most - first) / PerColumn;
        left = (int)Math.Clamp(MathF.Ceiling(MathF.Min(one, other)), left, right);
        right = (int)Math.Clamp(MathF.Floor(MathF.Max(one, other)) + 1, left, right);
    }
}
