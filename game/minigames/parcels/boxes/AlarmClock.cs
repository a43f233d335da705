namespace Zeza_Common.VoviDidud;

/// <summary>The alarm clock: a try is lost when a jack-in-the-box wakes it.</summary>
public sealed class AlarmClock : LooseBox
{
    internal void Ring()
    {
        manager.Sounds.ClockSound.StartPlayingAudio(0);
        manager.Lose(1.5f);
    }
}
