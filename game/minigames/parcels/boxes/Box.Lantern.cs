using System.Collections;
using Zeza.Engine;

namespace Zeza_Common.VoviDidud;

/// <summary>Where a warden's lantern looks.</summary>
public enum LaserWay { None, Right, Left, Up, Down }

// The lantern glows up, flashes, and the try is lost if it has seen a parcel.
public sealed partial class Box
{
    const float Dark = 3, Blink = 0.1f, Afterglow = 0.3f;

    public LaserWay Laser;
    public AudioManager? LaserSound;

    /// <summary>The light that grows before a flash; it begins at the box's middle and runs to the right.</summary>
    public SceneObject? Glow;

    Line? laserLine;

    /// <summary>How far a lantern is on its way to the next flash, from 0 to 1.</summary>
    public float Charge { get; private set; }

    /// <summary>The parcels that a lantern would see now.</summary>
    public IEnumerable<Box> InBeam => Laser == LaserWay.None ? [] : BoxesTowards(Sight.Down, Sight.Right).TakeWhile(box => box.isDestroyable);

    (int Down, int Right) Sight => Laser switch { LaserWay.Right => (0, 1), LaserWay.Left => (0, -1), LaserWay.Up => (-1, 0), _ => (1, 0) };

    Vec BeamEnd => BoxesTowards(Sight.Down, Sight.Right).FirstOrDefault(box => !box.isDestroyable)?.Centre
        ?? manager.screenGrid.GetCellCenter(Math.Clamp(i + Sight.Down * GameData.rows, 0, GameData.rows - 1),
            Math.Clamp(j + Sight.Right * GameData.cols, 0, GameData.cols - 1));

    IEnumerator Watch()
    {
        while (true)
        {
            yield return ChargeUp();
            var seen = InBeam.ToList();
            foreach (var parcel in seen) parcel.canClick = false;
            yield return Flash();
            Catch(seen.FindAll(parcel => parcel.Active));
            Glow?.Hide();
            yield return Wait.Seconds(Afterglow);
        }
    }

    IEnumerator ChargeUp()
    {
        Glow?.Show();
        bool WaitsForPlayer() => manager.Awaited is not null && InBeam.Any();
        for (Charge = 0; Charge < 1 || WaitsForPlayer(); Charge = Math.Min(1, Charge + Stage.Time.Delta / Dark))
        {
            GlowUp();
            yield return Wait.Frame;
        }
    }

    IEnumerator Flash()
    {
        laserLine = manager.screenGrid.DrawLine(Centre, BeamEnd, manager.lineWidth, manager.lineColor);
        LaserSound?.StartPlayingAudio(0);
        laserLine.Object.Hide();
        yield return Wait.Seconds(Blink);
        laserLine.Object.Show();
        yield return Wait.Seconds(Blink);
        laserLine.Object.Destroy();
    }

    void Catch(List<Box> seen)
    {
        if (seen.Count > 0) manager.Lose(Afterglow);
        foreach (var parcel in seen) parcel.selfDestroy(canCount: true, this);
    }

    void GlowUp()
    {
        if (Glow is null) return;
        var beam = Object.FromWorld(BeamEnd);
        (Glow.Turn, Glow.Size, Glow.Alpha) = (beam.Angle, new Vec(beam.Length, Glow.Size.Y), 0.15f + 0.85f * Charge * Charge * Charge);
    }
}
