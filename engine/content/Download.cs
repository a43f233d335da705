namespace Zeza.Engine;

/// <summary>How many bytes are missing of a content key; 0 when all is here, also without a network.</summary>
public sealed class DownloadSize : Wait
{
    readonly WebRequest[] questions;

    internal DownloadSize(WebRequest[] questions) => this.questions = questions;

    public bool Done => Array.TrueForAll(questions, question => question.Done);

    /// <summary>Whether the server told all sizes.</summary>
    public bool Good => Array.TrueForAll(questions, question => question.Good);

    public string Error => Array.Find(questions, question => !question.Good)?.Error ?? "";
    public long Bytes => questions.Sum(question => question.Length);

    protected internal override bool IsOver(Stage stage) => Done;
}

/// <summary>The download of a content key and all that it needs. Routines wait for it.</summary>
public sealed class Download : Wait
{
    // Pages take the first nine tenths for preparations and show only what follows.
    const float Begun = 0.9f, Complete = 0.99f;

    readonly Transfer[] transfers;
    Action<Download>? then;
    bool released;

    internal Download(Transfer[] transfers)
    {
        this.transfers = transfers;
        foreach (var transfer in transfers) transfer.Over += Tell;
    }

    public bool Done => Array.TrueForAll(transfers, transfer => transfer.Done);
    public bool Good => Done && Error == "";
    public string Error => string.Join("; ", transfers.Select(transfer => transfer.Error).Where(error => error != ""));

    /// <summary>Why it failed; <see cref="WebFailure.Data"/> for a bundle that came damaged.</summary>
    public WebFailure Failure => transfers.Select(transfer => transfer.Failure).FirstOrDefault(failure => failure != WebFailure.None);

    /// <summary>From 0.9 to 0.99 while bytes come, 1 when all is in its place.</summary>
    public float Fraction
    {
        get
        {
            if (Done) return 1;
            long length = transfers.Sum(transfer => transfer.Length);
            float come = length == 0 ? 0 : transfers.Sum(transfer => transfer.Progress * transfer.Length) / length;
            return Begun + (Complete - Begun) * come;
        }
    }

    /// <summary>Calls back when the download is over, also after a failure, but not after it was released.</summary>
    public Download Then(Action<Download> call)
    {
        if (Done) call(this);
        else then += call;
        return this;
    }

    /// <summary>Gives the download up. What others also want goes on.</summary>
    public void Release()
    {
        if (released) return;
        (released, then) = (true, null);
        foreach (var transfer in transfers) transfer.Release();
    }

    protected internal override bool IsOver(Stage stage) => Done;
    protected internal override void Abandon() => Release();

    void Tell()
    {
        if (!Done) return;
        var calls = then;
        then = null;
        calls?.Invoke(this);
    }
}
