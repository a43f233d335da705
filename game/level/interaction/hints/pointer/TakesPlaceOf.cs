using Zeza.Engine;

namespace Zeza_Common;

/// <summary>While its object is shown, another thing isn't.</summary>
public sealed class TakesPlaceOf : Component
{
    public SceneObject Thing = null!;

    protected override void OnEnabled() => Thing.Hide();
    protected override void OnDisabled() => Thing.Alive()?.Show();
}
