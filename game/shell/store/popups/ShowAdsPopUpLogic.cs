namespace Orun_Plix;

/// <summary>Holds the level still while the player chooses the reward for a task.</summary>
public sealed class ShowAdsPopUpLogic : ListeningComponent
{
    protected override void OnShown()
    {
        Manager.PassGame(this);
        Manager.DisableMusic();
    }

    protected override void OnHidden()
    {
        if (Manager == null) return;
        Manager.ResumeGame(this);
        Manager.EnableMusic();
    }
}
