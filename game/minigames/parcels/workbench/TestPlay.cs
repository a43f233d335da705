using Zeza.Engine;

namespace Zeza_Common.VoviDidud;

/// <summary>Plays the workbench's level. It has no host, so nothing is paid or saved.</summary>
public sealed class TestPlay : Component
{
    public required Manager manager;

    protected override void OnStarted()
    {
        if (CreateScriptable.boxMatrixData is { } level) manager.draw(level);
        else Back();
    }

    public void Back() => Stage.Scenes.Load("ParcelWorkbench");
}
