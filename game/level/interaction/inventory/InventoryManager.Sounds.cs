/*
 * Plays moving and clicking through the common audio manager if there is one, otherwise, like the
 * other sounds, through the bar's own.
 */
using Zeza.Engine;

namespace Zeza_Common;

public partial class InventoryManager
{
    internal void PlayMoveSound()
    {
        if (ZezaAudioManager.Instance is { } common) common.PlayInventoryObjectMoveSound();
        else Play(0);
    }

    internal void PlayClickSound()
    {
        if (ZezaAudioManager.Instance is { } common) common.PlayInventoryObjectClickSound();
        else Play(1);
    }

    internal void PlayUsedSound() => Play(2);
    internal void PlayBackSound() => Play(3);

    /// <summary>
    /// Stays silent when the bar has no living audio manager.
    /// </summary>
    void Play(int sound) => InventoryObjectsAudioManager.Alive()?.StartPlayingAudio(sound);
}
