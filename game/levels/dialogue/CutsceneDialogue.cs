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

/// <summary>What a conversation does to its cut-scene.</summary>
public enum CutsceneSteering
{
    /// <summary>Shows it, and at the end sets its trigger, if it has one.</summary>
    TriggersAtEnd,

    /// <summary>Holds it still until the end, and sets no trigger.</summary>
    StandsStill,

    /// <summary>Shows it, and at the end lets it run and sets the trigger, whatever that is called.</summary>
    AlwaysTriggers,
}

/// <summary>Plays the conversations of cut-scenes in one panel, and keeps which ones began and ended.</summary>
public class CutsceneDialogue : Dialogue<CutsceneConversation>
{
    public SceneObject? dialoguePanel;

    /// <summary>Ends the conversation; gives way to <see cref="closeBtn"/> at the last line, if there is one. Who wants it back for the next conversation shows it.</summary>
    public Button? skipBtn;
    public Button? closeBtn;

    /// <summary>Leads to the next line; is shown only where a level names it.</summary>
    public Button? nextBtn;

    /// <summary>Shows the speaker's name.</summary>
    public required LocalizeText CharName;

    /// <summary>Shows the line.</summary>
    public required LocalizeText Dialog;

    [AsLongAs(nameof(dialogueList))]
    public required List<ConversationKeys> saveData;

    /// <summary>Whether the close button only hides the last line, which then ends in its own time; the skip button stays beside it.</summary>
    protected virtual bool CloseOnlyHides => false;

    protected virtual CutsceneSteering Steering => CutsceneSteering.TriggersAtEnd;

    protected override void OnStarted() => Setup();

    public void Setup()
    {
        foreach (var button in new[] { skipBtn, closeBtn })
        {
            button.Alive()?.OnClick.RemoveAll();
            button.Alive()?.OnClick.Add(button == closeBtn && CloseOnlyHides ? DisableDialogue : Skip);
        }
        if (nextBtn.Alive() is not { } next) return;
        next.OnClick.RemoveAll();
        next.OnClick.Add(NextLine);
        next.Object.Show();
    }

    /// <summary>Takes the voice from the same object, and text, name and skip button from the frame that is the panel's first child.</summary>
    public void SetupVariable()
    {
        var frame = dialoguePanel!.Children[0];
        audioManager = Object.Get<AudioManager>()!;
        Dialog = frame.Children[0].Children[2].Get<LocalizeText>()!;
        CharName = frame.Children[1].Children[0].Get<LocalizeText>()!;
        skipBtn = frame.Children[2].Get<Button>();
    }

    private protected override void Await(CutsceneConversation conversation)
    {
        KeepStart(conversation); // Or it would be lost to whoever leaves meanwhile.
        if (conversation.canUseAnimator && Steering == CutsceneSteering.StandsStill) conversation.cutsceneAnimator!.Speed = 0;
    }

    private protected override void Begin(CutsceneConversation conversation)
    {
        dialoguePanel.Alive()?.Show();
        KeepStart(conversation);
        if (!conversation.canUseAnimator) return;
        if (Steering == CutsceneSteering.StandsStill) conversation.cutsceneAnimator!.Speed = 0;
        else conversation.cutsceneObject.Alive()?.Show();
    }

    void KeepStart(CutsceneConversation conversation) => BaseLevelManager.AddCustomStringToSaveData(saveData[dialogueList.IndexOf(conversation)].startString);

    private protected override void ShowLine(CutsceneConversation conversation, int line)
    {
        Dialog.LocalizationKey = conversation.texts[line];
        CharName.LocalizationKey = conversation.characterText[line];
        DisableAllCharacterImage();
        conversation.characterObjects.ElementAtOrDefault(line).Alive()?.Show();
        if (closeBtn.Alive() is not { } close || line < conversation.texts.Count - 1) return;
        close.Object.Show();
        if (!CloseOnlyHides) skipBtn.Alive()?.Object.Hide();
    }

    // Scenes bind them to the begin and end of a conversation.
    public void soundReduse() => BaseLevelManager.Alive()?.ChangeBGAudioVolume(true);
    public void SoundReset() => BaseLevelManager.Alive()?.ChangeBGAudioVolume(false);

    /// <summary>Hides the pictures of all speakers.</summary>
    public void DisableAllCharacterImage()
    {
        foreach (var speaker in dialogueList.SelectMany(conversation => conversation.characterObjects)) speaker.Alive()?.Hide();
    }

    // Once it is there its sheet lies over the phone.
    private protected override bool IsCovered => !HasBegun && base.IsCovered;

    private protected override SceneObject? PanelOf(CutsceneConversation conversation) => dialoguePanel;

    private protected override void End(CutsceneConversation conversation)
    {
        DisableAllCharacterImage();
        BaseLevelManager.AddCustomStringToSaveData(saveData[currentCount].endString);
        conversation.onTextCompleted.Raise();
        if (conversation.canUseAnimator && Steering != CutsceneSteering.TriggersAtEnd) conversation.cutsceneAnimator!.Speed = 1;
        if (Triggers(conversation)) conversation.cutsceneAnimator!.Trigger(conversation.triggerName);
    }

    bool Triggers(CutsceneConversation conversation) => conversation.canUseAnimator && Steering switch
    {
        CutsceneSteering.AlwaysTriggers => true,
        CutsceneSteering.TriggersAtEnd => conversation.triggerName != "-1",
        _ => false,
    };

    public override IEnumerable<string> Check() => base.Check().Concat(
        from talk in dialogueList.Index()
        where Triggers(talk.Item) && talk.Item.cutsceneAnimator?.Clips.Exists(clip => clip.TriggerName == talk.Item.triggerName) == false
        select $"conversation {talk.Index}: its cut-scene has no clip for the trigger '{talk.Item.triggerName}'");
}
