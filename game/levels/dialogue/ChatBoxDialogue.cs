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
    public void ChatBoxPopUp() => Current.chatBoxPanel.Show();
    public void CloseChatBox() => Current.chatBoxPanel.Hide();

    private protected override void Begin(ChatBoxConversation conversation)
    {
        BaseLevelManager.Alive()?.AlphaTextManager.Alive()?.Bubbles.Add(conversation.Dialog.Object);
        SetCutsceneSpeed(conversation, 0);
        if (conversation.canUseAnimator) conversation.cutsceneObject.Alive()?.Show();
        ChatBoxPopUp();
    }

    private protected override void ShowLine(ChatBoxConversation conversation, int line) => conversation.Dialog.LocalizationKey = conversation.texts[line];

    private protected override void HidePanel(ChatBoxConversation conversation) => conversation.chatBoxPanel.Hide();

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
