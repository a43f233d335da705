namespace Zeza_Common.Zeza_Level_400.Di;

/// <summary>The talk at the counter.</summary>
public sealed class DialogueManager_40 : CutsceneDialogue
{
    protected override bool CloseOnlyHides => true;
}
