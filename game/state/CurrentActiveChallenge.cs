using Zeza.Engine;

namespace Orun_Plix;

/// <summary>The friend's challenge that is being played.</summary>
public static class CurrentActiveChallenge
{
    sealed class Values
    {
        public bool IsInChallenge, IsRetry;
        public ChallengeFriends? CurrentChallenge;
    }

    static readonly PerRun<Values> now = new(() => new Values());

    public static ref bool IsInChallenge => ref now.Value.IsInChallenge;
    public static ref bool IsRetry => ref now.Value.IsRetry; // played again after its result was shown
    public static ref ChallengeFriends? CurrentChallenge => ref now.Value.CurrentChallenge;
}
