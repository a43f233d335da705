/*
 * Plays the level's shared effect clips through one source; the first component created claims a
 * static slot, and callers such as the bag reach it through Instance.
 */
using Zeza.Engine;

namespace Zeza_Common;

/// <summary>The sounds that ways, close-ups, games, inner panels and the inventory make in every level; they sound over each other.</summary>
public sealed class ZezaAudioManager : Component
{
    /// <summary>
    /// Only OnCreated writes this, and nothing empties it when the holder goes, so read it through
    /// Instance, which filters out a dead one.
    /// </summary>
    static readonly PerRun<ZezaAudioManager?> instance = new(() => null);

    /// <summary>The one of this scene, or none.</summary>
    public static ZezaAudioManager? Instance => instance.Value.Alive();

    /// <summary>
    /// Must be set before the first sound: the play methods use it unchecked.
    /// </summary>
    public SoundSource AudioSource = null!;
    public Clip? WalkSound;
    public Clip? ZoomShotOpenSound;
    public Clip? ZoomShotCloseSound;
    public Clip? InventoryObjectClickSound;
    public Clip? InventoryObjectMoveSound;
    public Clip? InnerPanelOpenSound;
    public Clip? InnerPanelCloseSound;

    protected override void OnCreated()
    {
        // Testing Instance lets a newcomer replace a dead holder; beside a living one it destroys
        // its whole object, not just this component.
        if (Instance is null) instance.Value = this;
        else Object.Destroy();
    }

    public void PlayWalkSound() => AudioSource.PlayOneShot(WalkSound);
    public void PlayZoomShotOpenSound() => AudioSource.PlayOneShot(ZoomShotOpenSound);
    public void PlayZoomShotCloseSound() => AudioSource.PlayOneShot(ZoomShotCloseSound);
    public void PlayInventoryObjectClickSound() => AudioSource.PlayOneShot(InventoryObjectClickSound);
    public void PlayInventoryObjectMoveSound() => AudioSource.PlayOneShot(InventoryObjectMoveSound);
    public void PlayInnerPanelOpenSound() => AudioSource.PlayOneShot(InnerPanelOpenSound);
    public void PlayInnerPanelCloseSound() => AudioSource.PlayOneShot(InnerPanelCloseSound);
}
