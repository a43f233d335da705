using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Lets something fly up when a button is tapped.</summary>
public sealed class MainMenuEffect : Component
{
    public required Button petalEffectBtn;
    public Particles? petalParticles;

    protected override void OnStarted() => petalEffectBtn.OnClick.Add(PetalPaticle);

    public void PetalPaticle() => petalParticles.Alive()?.Play();
}
