using System.Collections;
using Zeza.Engine;

namespace Zeza_Common.VoviDidud;

/// <summary>Where a warden's lantern looks.</summary>
public enum LaserWay { Right, Left, Up, Down }

/// <summary>A warden's lantern: glows up and flashes, and the try is lost if it has seen a parcel. Whatever else stands in its light gives cover.</summary>
public sealed class Lantern : Box
{
    const float Dark = 3, Blink = 0.1f, Afterglow = 0.3f;

    public LaserWay Laser;
    public AudioManager? LaserSound;

    /// <summary>The light that grows before a flash; it begins at the box's middle and runs to the right.</summary>
    public SceneObject? Glow;

    Line? laserLine;

    /// <summary>How far it is on its way to the next flash, from 0 to 1.</summary>
    public float Charge { get; private set; }

    /// <summary>The parcels that it would see now.</summary>
    public IEnumerable<Parcel> InBeam => BoxesTowards(Sight.Down, Sight.Right).TakeWhile(box => box.isDestroyable).Cast<Parcel>();

    (int Down, int Right) Sight => Laser switch
    {
        LaserWay.Right => (0, 1),
        LaserWay.Left => (0, -1),
        LaserWay.Up => (-1, 0),
        _ => (1, 0),
    };

    Vec BeamEnd => BoxesTowards(Sight.Down, Sight.Right).FirstOrDefault(box => !box.isDestroyable)?.Centre ?? Rim;

    Vec Rim
    {
        get
        {
            int row = Math.Clamp(i + Sight.Down * GameData.rows, 0, GameData.rows - 1);
            int col = Math.Clamp(j + Sight.Right * GameData.cols, 0, GameData.cols - 1);
            return manager.screenGrid.GetCellCenter(row, col);
        }
    }

    private protected override void SetBack() => StartRoutine(Watch());

    private protected override void Halt()
    {
        base.Halt();
        laserLine.Alive()?.Object.Destroy();
        Glow?.Hide();
    }

    IEnumerator Watch()
    {
        while (true)
        {
            yield return ChargeUp();
            var seen = InBeam.ToList();
            if (Laser == LaserWay.Right) seen.ForEach(parcel => parcel.IsSeen = true);
            yield return Flash();
            Catch(seen);
            Glow?.Hide();
            yield return Wait.Seconds(Afterglow);
        }
    }

    IEnumerator ChargeUp()
    {
        Glow?.Show();
        for (Charge = 0; Charge < 1 || manager.HoldsBack(this); Charge = Math.Min(1, Charge + Stage.Time.Delta / Dark))
        {
            GlowUp();
            yield return Wait.Frame;
        }
    }

    void GlowUp()
    {
        if (Glow is null) return;
        var beam = Object.FromWorld(BeamEnd);
        Glow.Turn = beam.Angle;
        Glow.Size = new Vec(beam.Length, Glow.Size.Y);
        Glow.Alpha = 0.15f + 0.85f * Charge * Charge * Charge;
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

    void Catch(List<Parcel> seen)
    {
        if (seen.Count > 0) manager.Lose(Afterglow);
        foreach (var parcel in seen.Where(parcel => parcel.Active)) parcel.selfDestroy(canCount: true, this);
    }
}
