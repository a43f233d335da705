using Zeza.Engine;

namespace Zeza_Common.Earn_Coins_P6;

/// <summary>A row of like tiles that scrolls without end.</summary>
public sealed class ParallaxLayer
{
    /// <summary>From left to right, the first in the middle of the screen.</summary>
    public List<SceneObject> Tiles = [];
    public float Speed;

    // A tile that has left goes behind the others with what it overshot: else a seam would open.
    internal void Scroll(float worldUnits)
    {
        foreach (var tile in Tiles)
        {
            float x = tile.At.X - worldUnits * SceneObject.CanvasUnitsInWorld;
            tile.At = new Vec(x < -tile.Size.X ? x + tile.Size.X * Tiles.Count : x, tile.At.Y);
        }
    }
}

// The town behind the flight, by night and by day.
public sealed partial class ZezaFlapManager
{
    public ParallaxLayer Near = new(), Far = new();

    /// <summary>Sky and tiles are there twice; the day's lie in front.</summary>
    public List<SceneObject> NightLooks = [], DayLooks = [];
    public float transitionDuration = 1.5f;

    /// <summary>Its clips: the night's tune, the day's.</summary>
    public required AudioManager musicAudio;

    float parallaxSpeed;

    public float mainParaSpeed { get; set; }
    public bool night { get; private set; } = true;

    protected override void OnLateFrame()
    {
        foreach (var layer in (ReadOnlySpan<ParallaxLayer>)[Near, Far])
            layer.Scroll((layer.Speed * parallaxSpeed + mainParaSpeed) * Stage.Time.Delta);
    }

    void ChangeDayAndNight()
    {
        night = !night;
        foreach (var look in NightLooks.Concat(DayLooks)) look.Show();
        this.Tween(transitionDuration, () => Blend).With(Ease.InOutSine).Then(() =>
        {
            (night ? DayLooks : NightLooks).ForEach(look => look.Hide());
            musicAudio.StartPlayingAudio(night ? 0 : 1);
        });

        void Blend(float share) => DayLooks.ForEach(look => look.Alpha = night ? 1 - share : share);
    }
}
