using Zeza.Engine;

namespace Zeza_Common;

/// <summary>A conversation of a cut-scene, in which each line has a speaker.</summary>
public sealed class CutsceneConversation : Conversation
{
    /// <summary>The speaker's picture for each line; none at all is also possible.</summary>
    [AsLongAs(nameof(texts))]
    public List<SceneObject?> characterObjects = [];

    /// <summary>The key of the speaker's name for each line.</summary>
    [AsLongAs(nameof(texts))]
    public required List<string> characterText;

    /// <summary>Is set on the cut-scene's animator at the end; "-1" means none.</summary>
    public string triggerName = "-1";
}

/// <summary>What the level's record keeps of a conversation.</summary>
public sealed class ConversationKeys
{
    public required string startString;
    public required string endString;
}

/// <summary>Plays the conversations of cut-scenes in one panel, and keeps which ones began and ended.</summary>
public abstract class CutsceneDialogue : Dialogue<CutsceneConversation>
{
    public SceneObject? dialoguePanel;

    /// <summary>Ends the conversation; gives way to <see cref="closeBtn"/> at the last line, if there is one.</summary>
    public Button? skipBtn;
    public Button? closeBtn;

    /// <summary>Shows the speaker's name.</summary>
    public required LocalizeText CharName;

    /// <summary>Shows the line.</summary>
    public required LocalizeText Dialog;

    [AsLongAs(nameof(dialogueList))]
    public required List<ConversationKeys> saveData;

    protected override void OnStarted() => Setup();

    public void Setup()
    {
        foreach (var button in new[] { skipBtn, closeBtn })
        {
            button.Alive()?.OnClick.RemoveAll();
            button.Alive()?.OnClick.Add(Skip);
        }
    }

    private protected override void Begin(CutsceneConversation conversation)
    {
        dialoguePanel.Alive()?.Show();
        BaseLevelManager.AddCustomStringToSaveData(saveData[currentCount].startString);
        if (conversation.canUseAnimator) conversation.cutsceneObject.Alive()?.Show();
    }

    private protected override void ShowLine(CutsceneConversation conversation, int line)
    {
        Dialog.LocalizationKey = conversation.texts[line];
        CharName.LocalizationKey = conversation.characterText[line];
        DisableAllCharacterImage();
        conversation.characterObjects.ElementAtOrDefault(line).Alive()?.Show();
        if (line < conversation.texts.Count - 1 || closeBtn == null) return;
        closeBtn!.Object.Show();
        skipBtn.Alive()?.Object.Hide();
    }

    /// <summary>Hides the pictures of all speakers.</summary>
    public void DisableAllCharacterImage()
    {
        foreach (var speaker in dialogueList.SelectMany(conversation => conversation.characterObjects)) speaker.Alive()?.Hide();
    }

    private protected override void HidePanel(CutsceneConversation conversation) => dialoguePanel.Alive()?.Hide();

    private protected override void End(CutsceneConversation conversation)
    {
        DisableAllCharacterImage();
        BaseLevelManager.AddCustomStringToSaveData(saveData[currentCount].endString);
        conversation.onTextCompleted.Raise();
        if (conversation is { canUseAnimator: true, triggerName: not "-1" }) conversation.cutsceneAnimator!.Trigger(conversation.triggerName);
    }
}
