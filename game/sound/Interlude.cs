using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Silences another source, such as the music of the page behind, while its object is shown; the other goes on meanwhile.</summary>
public sealed class Interlude : Component
{
    public SoundSource InPlaceOf = null!;

    float volume;

    protected override void OnEnabled() => (volume, InPlaceOf.Volume) = (InPlaceOf.Volume, 0);
    protected override void OnDisabled() => InPlaceOf.Alive()?.Volume = volume;
}
