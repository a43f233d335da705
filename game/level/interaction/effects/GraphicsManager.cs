/*
 * Holds one flag for the listed animators and particle objects, and its setter hands every new
 * value on to them at once.
 */
using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Switches off what costs much to draw.</summary>
public sealed class GraphicsManager : Component
{
    bool showAllGraphicalEffects;

    public List<Animator?> AnimatorComponents = [];
    public List<SceneObject?> ParticleSystemGameObjects = [];

    public bool ShowGraphicalEffects
    {
        get => showAllGraphicalEffects;
        set
        {
            showAllGraphicalEffects = value;
            SetGraphicalEffectsState();
        }
    }

    /// <summary>
    /// Each enabling turns the effects on again, whatever was chosen before; the field alone would
    /// start as false.
    /// </summary>
    protected override void OnEnabled() => ShowGraphicalEffects = true;

    public void ChangeShowGraphicalEffects() => ShowGraphicalEffects = !ShowGraphicalEffects;

    public void SetGraphicalEffectsState()
    {
        // Only the animator stops here, whereas particles are hidden with their whole object.
        foreach (var animator in AnimatorComponents) animator.Alive()?.On = showAllGraphicalEffects;
        foreach (var particles in ParticleSystemGameObjects) particles.Alive()?.Shown = showAllGraphicalEffects;
    }
}
