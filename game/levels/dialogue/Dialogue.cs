using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Plays the conversations of a level, one at a time: line after line, each for as long as its voice lasts.</summary>
public abstract class Dialogue<T> : LevelPart where T : Conversation
{
    const int NotBegun = -1;

    // A line that would be seen for a shorter time when he goes on has been read.
    const float Glance = 1;

    // Who leads on so soon after a line has come by itself meant the one before it.
    const float Moment = 0.5f;

    readonly Queue<int> next = new(); // to be told after the one that runs
    T? running;
    int line;
    float left; // of the line, in seconds, when something comes to lie over him
    double endsAt;
    double wentOnAt = double.NegativeInfinity; // by itself

    /// <summary>Speaks the lines.</summary>
    public required AudioManager audioManager;

    public List<T> dialogueList = [];

    public bool started => running is not null;

    /// <summary>The number of the conversation that runs, or of the next one; nobody changes it under a running one.</summary>
    public int currentCount
    {
        get;
        set => field = started ? field : value;
    }

    private protected T Current => running ?? dialogueList[currentCount];

    /// <summary>Starts a conversation, unless another one runs. What is asked for before that can be heard comes after it, and so does a cut-scene that begins meanwhile.</summary>
    public void PlayDialogue(int value)
    {
        if (!HasBegun || !Current.canUseAnimator && dialogueList[value].canUseAnimator) TellNext(value);
    }

    /// <summary>Starts a conversation without which the story doesn't go on; if another one runs, after that.</summary>
    public void TellNext(int value)
    {
        if (!started)
        {
            currentCount = value;
            EnableDialogue();
        }
        else if (running != dialogueList[value] && !next.Contains(value))
        {
            next.Enqueue(value);
            Await(dialogueList[value]);
        }
    }

    public void ActivatePanel() => EnableDialogue();

    /// <summary>Starts the present conversation with its first line, as soon as nothing lies over it and nobody else speaks.</summary>
    public void EnableDialogue()
    {
        if (started) return;
        (running, line) = (dialogueList[currentCount], NotBegun);
        Waits = IsCovered;
        if (Waits) Await(running);
        else Start(running);
    }

    void Start(T running)
    {
        running.onTextStart.Raise();
        Remarks?.Speakers.Add(this);
        Begin(running);
        PlayAudioAutomatically();
    }

    /// <summary>Plays the lines of the present conversation from the first one, without what else belongs to its start.</summary>
    public void PlayAudioAutomatically()
    {
        running ??= Current;
        audioManager.On = true;
        Say(0);
    }

    private protected AlphaTextManager? Remarks => BaseLevelManager.Alive()?.AlphaTextManager.Alive();

    /// <summary>Nobody speaks behind the phone: he begins when that is gone, or goes on; a cut-scene lies over it. Nor does he begin while somebody else speaks.</summary>
    private protected virtual bool IsCovered => Object.ShownInScene
        && (!Current.canUseAnimator && BaseLevelManager.Alive()?.TaskManager.Alive() is { IsPhoneUp: true }
            || !HasBegun && Remarks?.Speakers.Any(speaker => speaker != this) == true);

    /// <summary>The conversation waits for that.</summary>
    private protected bool Waits { get; private set; }

    private protected bool HasBegun => started && line != NotBegun;

    bool IsLastLine => line + 1 >= Current.texts.Count;

    protected override void OnFrame()
    {
        if (!started || Waits == IsCovered) return;
        Waits = !Waits;
        if (Waits)
        {
            left = (float)(endsAt - Stage.Time.Now);
            CancelCalls(GoOnByItself);
            DisableDialogue();
        }
        else if (HasBegun)
        {
            PanelOf(Current).Alive()?.Show();
            if (left < Glance) GoOn();
            else Stay(left);
        }
        else Start(Current);
    }

    // Timed calls, so that a line also ends while the speaker is hidden.
    void Say(int number)
    {
        line = number;
        SetText();
        Stay(Current.dilogueAudios[line].Length);
    }

    void Stay(float seconds)
    {
        endsAt = Stage.Time.Now + seconds;
        CancelCalls(GoOnByItself);
        After(seconds, GoOnByItself);
    }

    /// <summary>Goes to the next line at once, for who reads faster than the voice speaks.</summary>
    public void NextLine()
    {
        if (!started || Waits || Stage.Time.RealNow - wentOnAt <= Moment) return;
        if (IsLastLine) PageKeys.NoteGone(Object); // Who presses Escape for each line may do so once too often.
        GoOn();
    }

    void GoOnByItself()
    {
        wentOnAt = Stage.Time.RealNow;
        if (IsLastLine && PanelOf(Current).Alive() is not { ShownInScene: false }) PageKeys.NoteGone(Object);
        GoOn();
    }

    void GoOn()
    {
        if (IsLastLine) Skip();
        else Say(line + 1);
    }

    /// <summary>Shows the present line and speaks it.</summary>
    public void SetText()
    {
        ShowLine(Current, line);
        PlayAudio();
    }

    public void PlayAudio()
    {
        audioManager.StopPlayingAudio();
        audioManager.audioSource.Alive()?.Play(Current.dilogueAudios[line]);
    }

    /// <summary>Ends the conversation, whether or not all was said.</summary>
    public void Skip()
    {
        if (running is not { } told) return;
        if (!HasBegun) Start(told); // What it does to the scene is done.
        CancelCalls(GoOnByItself);
        DisableDialogue(); // First: what hears of the end may begin the next conversation.
        running = null;
        Remarks?.Speakers.Remove(this);
        End(told);
        if (!started && next.TryDequeue(out int value)) TellNext(value);
    }

    /// <summary>Ends the conversation, and those that its end begins, with a cut-scene that the player skips.</summary>
    public void EndAll()
    {
        for (int left = dialogueList.Count; started && left > 0; left--) Skip();
    }

    /// <summary>Silences and hides the conversation; it goes on unseen.</summary>
    public void DisableDialogue()
    {
        audioManager.StopPlayingAudio();
        PanelOf(Current).Alive()?.Hide();
    }

    /// <summary>The conversation has to wait for its turn, and its cut-scene with it.</summary>
    private protected virtual void Await(T conversation) { }

    private protected abstract void Begin(T conversation);
    private protected abstract void ShowLine(T conversation, int line);
    private protected abstract SceneObject? PanelOf(T conversation);

    /// <summary>Tells the scene of the end.</summary>
    private protected abstract void End(T conversation);

    public override IEnumerable<string> Check()
    {
        foreach (var (number, conversation) in dialogueList.Index())
        {
            if (conversation.texts.Count == 0) yield return $"conversation {number} has no texts";
            if (conversation.dilogueAudios.Count != conversation.texts.Count) yield return $"conversation {number} needs a voice in dilogueAudios for each of its texts";
            if (conversation is { canUseAnimator: true, cutsceneAnimator: null }) yield return $"conversation {number} needs the cutsceneAnimator that it uses";
        }
    }
}
