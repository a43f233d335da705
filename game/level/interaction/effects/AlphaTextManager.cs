using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Remarks: short texts that fade in over the scene, stay until they are read, and end when the player leaves their view or does something else.</summary>
public sealed class AlphaTextManager : LevelPart
{
    // So near to the slip a tap is taken to mean something below it.
    static readonly Vec Margin = new(30, 34);

    // Nobody has read a text that was seen for a shorter time.
    const float Glance = 1;

    readonly Dictionary<string, int> tries = [];
    readonly HashSet<EndsRemarks> pages = [];
    (string Text, LevelView View)? waiting;

    Tween? fading;
    Vec? home;
    LevelView? saidIn;
    double goneAt = double.NegativeInfinity;

    public SceneObject AlphaTextObject = null!;
    public Group TextCanvasGroup = null!;
    public LocalizeText AlphaText = null!;
    public bool IsShowingText;

    /// <summary>How far the slip moves when it would cover what was tapped, or what somebody says.</summary>
    public Vec AsideBy;

    /// <summary>What is to be read, as the words of speech bubbles, also while it is hidden.</summary>
    public HashSet<SceneObject> Bubbles { get; } = [];

    /// <summary>Who holds a conversation now.</summary>
    public HashSet<Component> Speakers { get; } = [];

    /// <summary>Leads what somebody says in a bubble on by a line; false when nobody does.</summary>
    public Func<bool>? LeadTalkOn;

    /// <summary>Ends what somebody says at the sight of the open view: the player leaves it, or taps something in it.</summary>
    public Action? EndFirstWords;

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
        if (pages.Count > 0)
        {
            Wait(Text);
            BaseLevelManager.TaskManager.GiveWay(); // The player has turned back to the room.
            return;
        }
        AlphaText.LocalizationKey = Text;
        (SaidAt, saidIn, waiting) = (Stage.Time.Now, null, null);
        bool replaces = IsShowingText;
        fading?.Kill();
        FindRoom();
        SetTextState(true);
        TextCanvasGroup.Alpha = replaces ? 1 : 0;
        var steps = TextCanvasGroup.Sequence();
        if (!replaces) steps.Next(Fade(1));
        float stays = MathF.Max(ShowHideTime, Reading.Seconds(LocalizationManager.Localize(Text)));
        fading = steps.Pause(stays).Next(Fade(0)).Call(Go);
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
        if (LeadTalkOn?.Invoke() == true) return true;
        bool isMeant = IsShowingText || Stage.Time.RealNow - goneAt < PageKeys.Moment && PageKeys.TakeEscape();
        EndText();
        return isMeant;
    }

    /// <summary>Shows a text unless another one is still seen.</summary>
    public void ShowAlphaTextOnce(string Text)
    {
        if (!IsShowingText) ShowAlphaText(Text);
    }

    /// <summary>A page opens over the level: what was said ends, or is said again after it if nobody can have read it.</summary>
    internal void Open(EndsRemarks page)
    {
        bool isUnread = IsShowingText && Stage.Time.Now - SaidAt < Glance;
        EndText();
        if (isUnread) Wait(AlphaText.LocalizationKey);
        pages.Add(page);
    }

    internal void Close(EndsRemarks page)
    {
        pages.Remove(page);
        if (pages.Count == 0) After(0, SayWaiting);
    }

    void Wait(string text) => (waiting, SaidAt) = ((text, BaseLevelManager.View), Stage.Time.Now);

    void SayWaiting()
    {
        if (waiting is not { } remark) return;
        var view = BaseLevelManager.View;
        if (view == remark.View || !view.IsNear && view.Background == remark.View.Background) ShowAlphaText(remark.Text);
        else waiting = null;
    }

    /// <summary>The view closes by itself: what was said in it stays for as long as it would have, in the next one.</summary>
    internal void OutliveView() => saidIn = null;

    /// <summary>Takes the text away at once.</summary>
    public void EndText()
    {
        waiting = null;
        if (!IsShowingText) return;
        fading?.Kill();
        SetTextState(false);
    }

    public void SetTextState(bool value) => AlphaTextObject.Shown = IsShowingText = value;

    void FindRoom()
    {
        AlphaTextObject.At = home ??= AlphaTextObject.At;
        Vec here = AlphaTextObject.CanvasAt, aside = here + AsideBy;
        // To be read is more than to be seen.
        bool moves = CoversWords(here) == CoversWords(aside) ? Covers(here, Stage.Pointer.At, Margin) : CoversWords(here);
        if (moves) AlphaTextObject.At += AsideBy;
    }

    bool CoversWords(Vec place) => Bubbles.Any(words => words.Alive() is { ShownInScene: true } && Covers(place, words.CanvasAt, words.Size / 2));

    bool Covers(Vec place, Vec thing, Vec margin)
    {
        var (way, reach) = (thing - place, AlphaTextObject.Size / 2 + margin);
        return MathF.Abs(way.X) < reach.X && MathF.Abs(way.Y) < reach.Y;
    }

    // What is said while a step plays or a view is on its way belongs to the view in which the player can act again.
    protected override void OnFrame()
    {
        if (!IsShowingText || BaseLevelManager.Alive() is not { } hub) return;
        if (saidIn is null && hub.CanShowHint) saidIn = hub.View;
        if (saidIn is null || saidIn == hub.View) return;
        EndText();
        // Escape has closed the view, and the text with it: many press it once for each.
        if (PageKeys.HasJustEscaped) PageKeys.NoteGone(Object);
    }

    Tween Fade(float alpha) => TextCanvasGroup.Tween(() => TextCanvasGroup.Alpha, v => TextCanvasGroup.Alpha = v, alpha, Duration).With(Ease.Linear);
}
