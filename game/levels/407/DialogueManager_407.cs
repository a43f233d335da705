using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_407.scene;

/// <summary>The chat boxes of "Ten Pieces of a Good Morning".</summary>
public sealed class DialogueManager_407 : ChatBoxDialogue
{
    /// <summary>Who speaks each line of the talk in which two take turns.</summary>
    public List<SceneObject> Speakers = [];

    public int TalkOfTwo = 7;

    private protected override void ShowLine(ChatBoxConversation conversation, int line)
    {
        base.ShowLine(conversation, line);
        if (conversation != dialogueList[TalkOfTwo]) return;
        foreach (var speaker in Speakers) speaker.Shown = speaker == Speakers[line];
    }

    public override IEnumerable<string> Check() => base.Check().Concat(
        dialogueList.ElementAtOrDefault(TalkOfTwo)?.texts.Count == Speakers.Count ? [] : [$"conversation {TalkOfTwo} needs a place in Speakers for each of its lines"]);
}
