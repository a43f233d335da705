using Zeza.Engine;

namespace UTF;

// Small things that pages do with pictures, clips, sounds and links.
public static partial class UtilityClass
{
    /// <summary>What a downloaded picture file shows.</summary>
    public static Image TextureToSprite(byte[] texture) => Stage.Current.Images.Read(texture);

    public static AnimationClip? FindAnimation(Animator animator, string name) => animator.Clip(name);

    public static void SetAlpha(Group? group, float alpha)
    {
        group.Alive()?.Alpha = alpha;
    }

    /// <summary>Sets a group's level without changing the player's choice; 0 is very quiet, not silent.</summary>
    public static void SetVolumeUsingAudioMixer(Mixer mixer, float value, SoundGroup group) =>
        mixer.SetLevel(group, Mixer.Decibels(value > 0 ? value : 0.001f));

    /// <summary>Gives the player a link to pass on: it is copied, and can be pasted anywhere.</summary>
    public static void ShareLinkIOS(string link) => Stage.Current.Device.Clipboard = link;
}
