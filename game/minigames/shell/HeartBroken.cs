using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Shows for a second that a life is lost.</summary>
public sealed class HeartBroken : Component
{
    protected override void OnEnabled() => After(1, OffObj);

    public void EnableObj() => Object.Show();
    public void OffObj() => Object.Hide();
}
