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
    LevelView? saidIn;
    bool isAside, isFollowed, isOfView;

    public void ChatBoxPopUp() => Current.chatBoxPanel.Show();
    public void CloseChatBox() => Current.chatBoxPanel.Hide();

    private protected override void Begin(ChatBoxConversation conversation)
    {
        if (!isFollowed || !isAside) saidIn = null;
        isAside = false;
        isOfView = BaseLevelManager.Alive() is { View.IsNear: true } hub && hub.SeesViewSince == Stage.Time.Now;
        if (BaseLevelManager.Alive()?.AlphaTextManager.Alive() is { } remarks)
        {
            remarks.Bubbles.Add(conversation.Dialog.Object);
            remarks.LeadTalkOn = GoOnByEscape;
            remarks.EndFirstWords = EndWithView;
        }
        SetCutsceneSpeed(conversation, 0);
        if (conversation.canUseAnimator) conversation.cutsceneObject.Alive()?.Show();
        ChatBoxPopUp();
    }

    protected override void OnFrame()
    {
        if (started && Stage.Pointer.Touched && !IsOnButton && IsTapped) NextLine();
        base.OnFrame();
        StandAside();
        if (started) LetThrough(Stage.Pointer.Drags);
    }

    // What the player drags may belong where the bubble lies.
    void LetThrough(bool value)
    {
        var panel = Current.chatBoxPanel;
        (panel.Get<Group>() ?? panel.Add<Group>()).TakesHits = !value;
    }

    bool IsHeard => started && !isAside && !Waits;

    bool GoOnByEscape()
    {
        bool isMeant = IsHeard;
        if (isMeant) NextLine();
        return isMeant;
    }

    // What he says at the sight of a close-up is of no use without it; what follows from a deed in there is told to its end.
    void EndWithView()
    {
        if (isOfView && IsHeard) Skip();
    }

    // It does what it is there for, which may be to lead on.
    bool IsOnButton => Stage.Pointer.Under(Stage.Pointer.At)?.GetInParents<Button>() is not null;

    // While a story is told there is nothing else to tap.
    bool IsTapped => Current.canUseAnimator || Current.Dialog.Object is { ShownInScene: true } words && IsOn(words, Stage.Pointer.At);

    static bool IsOn(SceneObject words, Vec tap)
    {
        var away = tap - words.CanvasAt;
        return MathF.Abs(away.X) <= words.Size.X / 2 && MathF.Abs(away.Y) <= words.Size.Y / 2;
    }

    // What somebody says in a room would hide a close-up that is opened meanwhile: he goes on behind it, and is seen again afterwards.
    void StandAside()
    {
        if (!started || Waits || Current.canUseAnimator || BaseLevelManager.Alive() is not { } hub) return;
        if (saidIn is null && hub.CanShowHint) saidIn = hub.View;
        if (isAside == (saidIn is not null && saidIn != hub.View && hub.View.IsNear)) return;
        isAside = !isAside;
        Current.chatBoxPanel.Shown = !isAside;
    }

    // Nor does he begin in a room while a close-up hides him.
    private protected override bool IsCovered => base.IsCovered || !HasBegun && !Current.canUseAnimator
        && BaseLevelManager.Alive() is { View.IsNear: true } hub && hub.BGs.Exists(room => Current.chatBoxPanel.IsBelow(room));

    private protected override void ComeBack() => Current.chatBoxPanel.Shown = !isAside;

    private protected override void ShowLine(ChatBoxConversation conversation, int line) => conversation.Dialog.LocalizationKey = conversation.texts[line];


    private protected override SceneObject PanelOf(ChatBoxConversation conversation) => conversation.chatBoxPanel;

    private protected override void End(ChatBoxConversation conversation)
    {
        SetCutsceneSpeed(conversation, 1);
        isFollowed = true; // By those that its end begins: they are said where it was.
        conversation.onTextCompleted.Raise();
        isFollowed = false;
    }

    static void SetCutsceneSpeed(ChatBoxConversation conversation, float speed)
    {
        if (conversation.canUseAnimator) conversation.cutsceneAnimator!.Speed = speed;
    }
}
