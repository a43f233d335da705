using System.Diagnostics;
using System.Globalization;
using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Shows how many frames the machine manages in a second.</summary>
public sealed class DisplayFPS : Component
{
    const double Period = 0.5;

    // The stage counts its time in frames, so a slow machine shows only on a real clock.
    readonly Stopwatch clock = new();
    int frames;
    double next;

    public Label FPSText = null!;

    protected override void OnStarted()
    {
        clock.Start();
        next = Period;
    }

    protected override void OnFrame()
    {
        frames++;
        if (clock.Elapsed.TotalSeconds <= next) return;
        FPSText.Text = string.Create(CultureInfo.InvariantCulture, $"{(int)(frames / Period)} FPS");
        frames = 0;
        next += Period;
    }
}
