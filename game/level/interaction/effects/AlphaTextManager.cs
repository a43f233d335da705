using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Remarks: short texts that fade in over the scene and stay until they are read.</summary>
public sealed class AlphaTextManager : LevelPart
{
    // So near to the slip a tap is taken to mean something below it.
    static readonly Vec Margin = new(30, 34);

    // Nobody has read a text that was seen for a shorter time.
    const float Glance = 1;

    readonly Dictionary<string, int> tries = [];

    Tween? fading;
    Vec? home;
    double goneAt = double.NegativeInfinity, usedAt = double.NegativeInfinity;

    // When the text has stood for its time, and when it has been read.
    double stoodAt, readAt = double.PositiveInfinity;

    // What the thing that the text is about says now, and what it said then.
    Func<string>? says;
    string? said;

    public SceneObject AlphaTextObject = null!;
    public Group TextCanvasGroup = null!;
    public LocalizeText AlphaText = null!;
    public bool IsShowingText;

    /// <summary>How far the slip moves when it would cover what was tapped, or what somebody says.</summary>
    public Vec AsideBy;

    // As the words of speech bubbles, also while they are hidden.
    readonly HashSet<SceneObject> toBeRead = [];

    /// <summary>Who holds a conversation now, or has been interrupted by the phone.</summary>
    public HashSet<Component> Speakers { get; } = [];

    /// <summary>How long a text stays at least, in seconds.</summary>
    public float ShowHideTime { get; set; } = 1;

    /// <summary>How long it takes to appear, and to disappear.</summary>
    public float Duration { get; set; } = 1;

    /// <summary>When the last one was shown, by the game's clock.</summary>
    internal double SaidAt { get; private set; } = -1;

    /// <summary>Shows a text, given by its key; one that is still seen gives way to it at once. Of several keys with a plus between them each try shows the next, and the last one stays.</summary>
    public void ShowAlphaText(string Text)
    {
        if (Text == "") return;
        if (Text.Contains('+')) Text = NextOf(Text);
        AlphaText.LocalizationKey = Text;
        SaidAt = Stage.Time.Now;
        says = null;
        bool replaces = IsShowingText;
        fading?.Kill();
        FindRoom();
        SetTextState(true);
        TextCanvasGroup.Alpha = replaces ? 1 : 0;
        fading = Fade(1);
        double thereAt = replaces ? SaidAt : SaidAt + Duration;
        stoodAt = thereAt + ShowHideTime;
        readAt = Math.Max(stoodAt, thereAt + Reading.Seconds(LocalizationManager.Localize(Text)));
    }

    /// <summary>The text goes, once it has stood for its time, when what it is about says something else by now.</summary>
    internal void Follow(Func<string> says) => (this.says, said) = (says, null);

    protected override void OnEnabled() => Widget.Used.Add(NoteUse);
    protected override void OnDisabled() => Widget.Used.Remove(NoteUse);

    void NoteUse(Widget widget) => usedAt = Stage.Time.Now;

    /// <summary>Something else comes into view. If the player has just opened it, the text goes as soon as it has stood for its time; what is said only now belongs to the new view.</summary>
    internal void StayBehind()
    {
        if (usedAt == Stage.Time.Now && SaidAt != Stage.Time.Now) readAt = Math.Min(readAt, stoodAt);
    }

    protected override void OnFrame()
    {
        if (readAt > stoodAt && says is not null && (said ??= says()) != says()) readAt = stoodAt;
        if (Stage.Time.Now < readAt) return;
        stoodAt = readAt = double.PositiveInfinity;
        fading?.Kill();
        fading = Fade(0).Then(Go);
    }

    string NextOf(string text)
    {
        string[] lines = text.Split('+');
        int said = tries.GetValueOrDefault(text);
        bool isUnread = said > 0 && IsShowingText && AlphaText.LocalizationKey == lines[said - 1] && Stage.Time.Now - SaidAt < Glance;
        if (!isUnread) tries[text] = said = Math.Min(said + 1, lines.Length);
        return lines[said - 1];
    }

    void Go()
    {
        SetTextState(false);
        goneAt = Stage.Time.RealNow;
        PageKeys.NoteGone(Object);
    }

    /// <summary>Takes Escape if a text is seen, or was a moment ago, and tells whether that was so.</summary>
    public bool TakeEscape()
    {
        bool isMeant = IsShowingText || Stage.Time.RealNow - goneAt < PageKeys.Moment && PageKeys.TakeEscape();
        EndText();
        return isMeant;
    }

    /// <summary>Shows a text unless another one is still seen.</summary>
    public void ShowAlphaTextOnce(string Text)
    {
        if (!IsShowingText) ShowAlphaText(Text);
    }

    /// <summary>Takes the text away at once.</summary>
    public void EndText()
    {
        if (!IsShowingText) return;
        fading?.Kill();
        stoodAt = readAt = double.PositiveInfinity;
        SetTextState(false);
    }

    public void SetTextState(bool value) => AlphaTextObject.Shown = IsShowingText = value;

    /// <summary>Something to be read appears: no remark lies over it.</summary>
    internal void KeepOff(SceneObject words)
    {
        toBeRead.Add(words);
        if (IsShowingText && CoversWords(AlphaTextObject.CanvasAt)) FindRoom();
    }

    void FindRoom()
    {
        AlphaTextObject.At = home ??= AlphaTextObject.At;
        Vec here = AlphaTextObject.CanvasAt, aside = here + AsideBy;
        // To be read is more than to be seen.
        bool moves = CoversWords(here) == CoversWords(aside) ? Covers(here, Stage.Pointer.At, Margin) : CoversWords(here);
        if (moves) AlphaTextObject.At += AsideBy;
    }

    bool CoversWords(Vec place) => toBeRead.Any(words => words.Alive() is { ShownInScene: true } && Covers(place, words.CanvasAt, words.Size / 2));

    bool Covers(Vec place, Vec thing, Vec margin)
    {
        var (way, reach) = (thing - place, AlphaTextObject.Size / 2 + margin);
        return MathF.Abs(way.X) < reach.X && MathF.Abs(way.Y) < reach.Y;
    }

    Tween Fade(float alpha) => TextCanvasGroup.Tween(() => TextCanvasGroup.Alpha, v => TextCanvasGroup.Alpha = v, alpha, Duration).With(Ease.Linear);
}
