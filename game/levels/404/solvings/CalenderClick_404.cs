namespace Zeza_Common.Zeza_Level_404;

/// <summary>The mended calendar: the player has to look under the flap of every page.</summary>
public sealed class CalenderClick_404 : PageTurner
{
    public CalenderClick_404() => Hangs = true;
}
