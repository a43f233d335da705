using SkiaSharp;

namespace Zeza.Engine;

/// <summary>From where a picture is filled when only a part of it is shown.</summary>
public enum FillFrom { Left, Right, Bottom, Top, Clockwise, CounterClockwise }

/// <summary>Shows an image at its object's place, stretched to the object's size.</summary>
public sealed class Picture : Drawn
{
    /// <summary>What is shown; scripts swap it. None shows a plain area in the picture's colour.</summary>
    public Image? Image { get; set; }

    /// <summary>Tints the image and, with its alpha, fades it.</summary>
    public Colour Colour { get; set; } = Colour.White;

    /// <summary>How much of the image is shown, from 0 to 1.</summary>
    public float Fill { get; set; } = 1;

    public FillFrom FillFrom { get; set; }

    /// <summary>The colour of a glowing outline, or none.</summary>
    public Colour? Glow { get; set; }

    /// <summary>For a part of a drawing that belongs to another picture: it is tinted, faded and lit as that one is.</summary>
    public Picture? PartOf { get; set; }

    /// <summary>Gives the object the image's own size.</summary>
    public void UseNativeSize()
    {
        if (Image is not null) Object.Size = Image.Size;
    }

    protected internal override void Draw(Painter painter) { }
}
