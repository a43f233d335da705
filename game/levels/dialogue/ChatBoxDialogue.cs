using Zeza.Engine;

namespace Zeza_Common;

/// <summary>A conversation in a chat box of its own.</summary>
public sealed class ChatBoxConversation : Conversation
{
    public required SceneObject chatBoxPanel;

    /// <summary>Shows the line.</summary>
    public required LocalizeText Dialog;
}

/// <summary>Plays conversations in chat boxes over the scene; a cut-scene behind them stands still meanwhile.</summary>
public class ChatBoxDialogue : Dialogue<ChatBoxConversation>
{
    protected override void OnStarted()
    {
        foreach (var key in dialogueList.SelectMany(conversation => conversation.chatBoxPanel.GetInChildren<BubbleSkip>(hiddenToo: true)).Distinct())
            key.Get<Button>()!.OnClick.Add(Skip);
    }

    public void ChatBoxPopUp() => Current.chatBoxPanel.Show();
    public void CloseChatBox() => Current.chatBoxPanel.Hide();

    /// <summary>Does nothing: bubbles have no pictures of speakers. Scenes may bind it for talks of either kind.</summary>
    public void DisableAllCharacterImage() { }

    private protected override void Await(ChatBoxConversation conversation) => SetCutsceneSpeed(conversation, 0);

    private protected override void Begin(ChatBoxConversation conversation)
    {
        SetCutsceneSpeed(conversation, 0);
        if (conversation.canUseAnimator) conversation.cutsceneObject.Alive()?.Show();
        ChatBoxPopUp();
        Remarks?.KeepOff(conversation.Dialog.Object);
    }

    protected override void OnFrame()
    {
        if (started && Stage.Pointer.Touched && IsTapped) NextLine();
        base.OnFrame();
        if (started) LetThrough(Stage.Pointer.Drags);
    }

    // What the player drags may belong where the bubble lies.
    void LetThrough(bool value)
    {
        var panel = Current.chatBoxPanel;
        (panel.Get<Group>() ?? panel.Add<Group>()).TakesHits = !value;
    }

    // A button does what it is there for, which may be to lead on. While a story is told there is nothing else to tap.
    bool IsTapped => Stage.Pointer.Under(Stage.Pointer.At) is var thing && thing?.GetInParents<Button>() is null
        && (Current.canUseAnimator || thing?.IsBelow(Current.chatBoxPanel) == true);

    private protected override void ShowLine(ChatBoxConversation conversation, int line) => conversation.Dialog.LocalizationKey = conversation.texts[line];

    private protected override SceneObject PanelOf(ChatBoxConversation conversation) => conversation.chatBoxPanel;

    private protected override void End(ChatBoxConversation conversation)
    {
        SetCutsceneSpeed(conversation, 1);
        conversation.onTextCompleted.Raise();
    }

    static void SetCutsceneSpeed(ChatBoxConversation conversation, float speed)
    {
        if (conversation.canUseAnimator) conversation.cutsceneAnimator!.Speed = speed;
    }
}
