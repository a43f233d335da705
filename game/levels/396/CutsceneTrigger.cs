namespace Zeza_Common.Zeza_Level_396;

/// <summary>What the level's cut-scenes call, but for the talk in bubbles.</summary>
public sealed class CutsceneTrigger : CutsceneCalls
{
    public required Dialoguemanager Dialoguemanager;

    public override void PlayDialogue(int conversation) => Dialoguemanager.PlayDialogue(conversation);
    public void ShowFirstText() => Do(nameof(ShowFirstText));
    public void ShowDisclaimerText() => Do(nameof(ShowDisclaimerText));
    public void OnLevelComplete() => Do(nameof(OnLevelComplete));
}
