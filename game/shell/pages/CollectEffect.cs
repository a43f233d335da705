using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>Shows a reward that has been paid: a tag tells how much it is, then its tokens fly to their counter.</summary>
/// <remarks>Every call is answered exactly once, also when the effect is hidden on the way or started again.</remarks>
public sealed class CollectEffect : Component
{
    internal const float TagSeconds = 1;
    const float TokenScale = 0.15f, Gap = 0.1f, TokenSeconds = 2.1f;

    /// <summary>The tokens; they fly at 0.15 of their size.</summary>
    public List<SceneObject> m_gameObject = [];

    /// <summary>The counter they fly to.</summary>
    public SceneObject? targetPosition;

    /// <summary>What the tokens and the sign on the tag show, in place of their own pictures.</summary>
    public Image? Token;
    public Picture? Sign;

    public SceneObject? CollectFrame;
    public Label? CollectText, OldCollectText, NewCollectText;

    /// <summary>The text that tells an amount of it; without one its number does.</summary>
    public string LocalizationKey = "";

    sealed record Call(Action? OnComplete)
    {
        public Tween? Next { get; set; }
    }

    readonly List<Call> calls = [];
    Vec[] startPosition = [];

    public bool IsProcessing => calls.Count > 0;

    protected override void OnCreated()
    {
        startPosition = [.. m_gameObject.Select(token => token.At)];
        ResetTokens();
        if (Token is null) return;
        foreach (var token in m_gameObject) token.Get<Picture>()?.Image = Token;
        Sign?.Image = Token;
    }

    // Its page may come back: then it isn't seen again.
    protected override void OnDisabled()
    {
        ResetTokens();
        AnswerSoon();
        Object.Hide();
    }

    public void ScaleAndMove(Action? onComplete, int collectValue) => ShowTag(onComplete, Told(collectValue), realTime: false);

    /// <summary>Shows a reward beside what it has become; -1 leaves the second number as it is.</summary>
    public void ScaleAndMove(Action? onComplete, int collectValue, int newCountValue)
    {
        OldCollectText?.Text = $"{collectValue}";
        if (newCountValue != -1) NewCollectText?.Text = $"{newCountValue}";
        ShowTag(onComplete, Told(collectValue), realTime: false);
    }

    /// <summary>The flight alone, at once.</summary>
    public void ScaleAndMove(Action? onComplete) => Fly(onComplete, realTime: false);

    // The same while the game stands still.
    public void ScaleAndMoveNew(Action? onComplete, int collectValue) => ShowTag(onComplete, Told(collectValue), realTime: true);

    public void ScaleAndMoveNew(Action? onComplete) => Fly(onComplete, realTime: true);

    public void PlayCollectEffectSound() => BaseAudioManager.Instance?.PlayCollectSound();
    public void PlayShowCollectPanelEffectSound() => BaseAudioManager.Instance?.PlayShowCollectPanelSound();

    /// <summary>An amount of this reward, in the player's language.</summary>
    public string Told(int amount) => LocalizationKey == "" ? $"{amount}" : LocalizationManager.Count(LocalizationKey, amount);

    Call? Begin(Action? onComplete)
    {
        var call = new Call(onComplete);
        calls.Add(call);
        Object.Show();
        if (Object.ShownInScene)
        {
            targetPosition.Alive()?.Get<CounterTag>()?.Introduce();
            return call;
        }
        Object.Hide();
        AnswerSoon();
        return null;
    }

    void ShowTag(Action? onComplete, string text, bool realTime)
    {
        CollectText?.Text = text;
        if (Begin(onComplete) is not { } call) return;
        CollectFrame?.Show();
        PlayShowCollectPanelEffectSound();
        call.Next = Later(this, TagSeconds, realTime, () => Fly(call, realTime));
    }

    void Fly(Action? onComplete, bool realTime)
    {
        if (Begin(onComplete) is { } call) Fly(call, realTime);
    }

    void Fly(Call call, bool realTime)
    {
        ResetTokens();
        if (!realTime) CollectFrame?.Hide();
        var target = (targetPosition.Alive() ?? Object).WorldAt;
        foreach (var (i, token) in m_gameObject.Index())
        {
            float delay = Gap * i;
            Tween[] moves =
            [
                token.ScaleTo(TokenScale, 0.3f).Delay(delay).With(Ease.OutBack),
                token.MoveTo(target, 1).Delay(delay + 0.5f).With(Ease.InBack).Then(SwellCounter),
                token.TurnTo(0, 0.5f).Delay(delay + 0.5f).With(Ease.InFlash),
                token.ScaleTo(0, 0.3f).Delay(delay + 1.8f).With(Ease.OutBack),
            ];
            if (realTime) Array.ForEach(moves, move => move.InRealTime());
            else if (i == 0) Later(token, 0.5f, false, PlayCollectEffectSound);
        }
        call.Next = Later(this, Gap * (m_gameObject.Count - 1) + TokenSeconds, realTime, () => End(call));
    }

    void SwellCounter()
    {
        if (targetPosition.Alive() is { } counter && !Stage.Tweens.IsMoving(counter)) counter.Punch(0.15f, 0.09f, swings: 1).InRealTime();
    }

    void End(Call call)
    {
        calls.Remove(call);
        if (calls.Count == 0) Object.Hide();
        call.OnComplete?.Invoke();
    }

    // Not at once: the page that is being hidden must not be called back in the middle of it.
    void AnswerSoon()
    {
        foreach (var call in calls)
        {
            call.Next?.Kill();
            if (call.OnComplete is { } answer && !Destroyed) this.AfterRealSeconds(Clock.Frame, answer);
        }
        calls.Clear();
    }

    void ResetTokens()
    {
        foreach (var (token, start) in m_gameObject.Zip(startPosition))
        {
            Stage.Tweens.KillOf(token);
            token.At = start;
            token.Scale = Vec.Zero;
        }
    }

    static Tween Later(Entity owner, float seconds, bool realTime, Action call)
    {
        var wait = owner.Tween(seconds, () => _ => { }).Then(call);
        return realTime ? wait.InRealTime() : wait;
    }
}
