/*
 * Shows what a cloud record holds and completes the task that Ask returned, with true for Yes and
 * false for No.
 */
using System.Globalization;
using Zeza.Engine;
using Zeza.Server;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>Asks whether the record that the cloud keeps under a name is the player's own.</summary>
public sealed class ClaimPage : Component
{
    public required Label Name, Stars, Levels, Last;
    public required Button Yes, No;

    TaskCompletionSource<bool>? answer;

    public Task<bool> Ask(Account account, GameData game, LevelData levels, DateTime? lastPlayed)
    {
        // Without this the earlier caller would wait forever; after an answer it changes nothing.
        answer?.TrySetResult(false); // to whoever asked before
        answer = new TaskCompletionSource<bool>();
        Name.Text = account.Name;
        Stars.Text = $"{game.TotalStarCount}";
        Levels.Text = $"{levels.CompletedLevels}";
        // The day is local: 23:30 UTC shows as the next date at UTC+1.
        Last.Text = lastPlayed is { } day
            ? LocalizationManager.Localize("Claim_Last", day.ToLocalTime().ToString("yyyy-MM-dd", CultureInfo.InvariantCulture))
            : "";
        Object.Show();
        return answer.Task;
    }

    protected override void OnStarted()
    {
        Yes.OnClick.Add(() => Give(true));
        No.OnClick.Add(() => Give(false));
    }

    void Give(bool isHis)
    {
        // Hidden first, since the awaiting code may run inside TrySetResult and call Ask again,
        // which shows the page.
        Object.Hide();
        answer?.TrySetResult(isHis);
    }
}
