using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Silences a piece of music while its object is shown, for one of its own; the other goes on meanwhile.</summary>
public sealed class Interlude : Component
{
    public SoundSource InPlaceOf = null!;

    float volume;

    protected override void OnEnabled() => (volume, InPlaceOf.Volume) = (InPlaceOf.Volume, 0);
    protected override void OnDisabled() => InPlaceOf.Alive()?.Volume = volume;
}
