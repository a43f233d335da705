using Zeza.Engine;
using Zeza.Server;

namespace Orun_Plix;

/// <summary>A player's card with all his figures, the player's own or another's. A figure that isn't known is a dash.</summary>
public sealed class ProfileCard : Component
{
    public const string Unknown = "-";

    public required PlayerRow Row;
    public required Label Rank, Friends, Won, Lost, Rate;

    int asked;

    public void Show(PlayerProfile player)
    {
        Row.Show(player);
        if (player.Country == "") Row.Place!.Text = Unknown;
        Row.Levels!.Text = $"{player.Levels} / {Math.Max(player.Levels, DataManager.Instance.GetTotalLevelsCount())}";
    }

    /// <summary>Asks for what no list tells, if the server knows the player. An answer for an earlier player is dropped.</summary>
    public void FetchFigures(string id)
    {
        int turn = ++asked;
        Rank.Text = Friends.Text = Won.Text = Lost.Text = Rate.Text = Unknown;
        if (id == "") return;
        Ask(PlayerDatabase.GetRank(new UserData { PlayerID = id }, 0, amongFriends: false),
            answer => Rank.Text = PlayerProfile.Number(answer) is { } rank ? $"{rank}" : Unknown);
        Ask(PlayerDatabase.GetFriends(id), answer => Friends.Text = $"{(answer == PlayerServer.NoFriends ? 0 : PlayerDatabase.Records(answer).Count())}");
        Ask(PlayerDatabase.GetChallengeStatistics(id), ShowChallenges);

        void Ask(WebRequest question, Action<string> show) => question.Then(request =>
        {
            if (request.Good && this != null && turn == asked) show(request.Text);
        });
    }

    public void ShowChallenges(string answer)
    {
        var (won, lost) = answer.Split(Records.Record) is [var first, var second, ..]
            ? (PlayerProfile.Number(first) ?? 0, PlayerProfile.Number(second) ?? 0) : (0, 0);
        (Won.Text, Lost.Text, Rate.Text) = ($"{won}", $"{lost}", $"{(won + lost > 0 ? won * 100L / (won + lost) : 0)}%");
    }
}
