using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Counts on badges the gifts that wait to be claimed, the wishes that wait for an answer, and both together.</summary>
public sealed class getShareAnRequestCount : CountListener
{
    public List<SceneObject> ClaimCountObject = [], RequestCountObject = [], SumObject = [];

    /// <summary>Raised when a count has come.</summary>
    public SceneEvent OnCounted = new();

    readonly SharingManager SM = new();
    int gifts, asks;

    protected override void StartListening(string playerID)
    {
        SM.ListenToSharesCount(playerID, count => Show(count, asks));
        SM.ListenToRequestCount(playerID, count => Show(gifts, count));
    }

    protected override void StopListening() => SM.StopListening();
    protected override void ShowNothing() => Show(0, 0);

    void Show(int giftCount, int askCount)
    {
        (gifts, asks) = (giftCount, askCount);
        Badges.Show(gifts, ClaimCountObject);
        Badges.Show(asks, RequestCountObject);
        Badges.Show(gifts + asks, SumObject);
        OnCounted.Raise();
    }
}
