using UTF;

namespace Orun_Plix;

/// <summary>Takes the player who wants to rate the game to its page.</summary>
public sealed class InAppReviewManager : Lasting<InAppReviewManager>
{
    public void RequestReview() => Links.Open(UtilityData.rateUsUrl);
}
