using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Shows on a badge how many friends have written something that the player hasn't seen.</summary>
public sealed class ChatBadge : ListeningComponent
{
    public required SceneObject Badge;

    protected override void OnShown()
    {
        if (ChatManager.Instance is not { } chat) return;
        Listen(chat.UpdateUnseenMessages, Show);
        Show();

        void Show() => Badges.Show(chat.GetTotalUnseenMessages(), Badge);
    }
}
