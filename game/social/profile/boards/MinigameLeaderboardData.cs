/*
 * Fills one board row with a name, a ready score text and two pictures; the caller formats the
 * score, and a later call replaces all four, so a row can be reused.
 */
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Shows a place on a mini game's board of points.</summary>
public sealed class MinigameLeaderboardData : Component
{
    public required Label playerNameText, playerScoreText;
    public required Picture playerProfileImage, playerCountryImage;

    public void UpdateValues(string playername, Image playerProfile, string playerScore, Image playerCountry)
    {
        (playerNameText.Text, playerNameText.Tags, playerScoreText.Text) = (playername, false, playerScore);
        (playerProfileImage.Image, playerCountryImage.Image) = (playerProfile, playerCountry);
    }
}
