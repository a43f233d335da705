namespace Zeza.Engine;

/// <summary>The player's files in this run. Each is read once; what is written outlives a kill at once, and goes to the disk behind the frame, in order.</summary>
public sealed class KeptFiles
{
    const float FirstRetry = 0.25f, Retry = 1, FlushPause = 0.2f;

    // In seconds: a scanner lets go of a new file before that.
    const float OnlyForAMoment = 3;

    static readonly TimeSpan pause = TimeSpan.FromSeconds(0.1), patienceAtTheEnd = TimeSpan.FromSeconds(5);

    sealed class Refusal(KeptFile file, Action<Exception> failed, double since)
    {
        public KeptFile File => file;
        public Action<Exception> Failed => failed;
        public bool Told;
        public double NextTry = since + FirstRetry;
        public double Since => since;
    }

    sealed class Order(KeptFile file, Action<Exception> failed)
    {
        public KeptFile File => file;
        public Action<Exception> Failed => failed;
        public Exception? Fault;
    }

    readonly Stage stage;
    readonly Dictionary<string, KeptFile> files = [];
    readonly List<Order> gathered = [];
    readonly List<Refusal> refused = [];
    readonly List<KeptFile> unsettled = [];
    Lazy<Order[]>? writing; // by whoever comes first: all other threads may be busy
    Task settling = Task.CompletedTask;
    bool gathers;
    double nextFlush;

    internal KeptFiles(Stage stage) => this.stage = stage;

    /// <summary>Whether something is waiting for a disk that is full or can't be written, and not only for a moment.</summary>
    public bool IsStuck => refused.Exists(refusal => refusal.Told && (stage.Quitting || stage.Time.RealNow - refusal.Since > OnlyForAMoment));

    /// <summary>Whether the disk has taken what was written last into a file.</summary>
    public bool IsWritten(string path) => !refused.Exists(refusal => refusal.File == At(path));

    /// <summary>Reads files ahead, so that it doesn't matter later what others do to them.</summary>
    /// <returns>The first that another program holds, or none.</returns>
    public string? FindHeld(IEnumerable<string> paths) => paths.FirstOrDefault(path =>
    {
        try
        {
            At(path).Fetch();
            return false;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { return true; }
    });

    /// <inheritdoc cref="KeptFile.Read"/>
    public T? Read<T>(string path, Func<ReadOnlyMemory<byte>, T> parse) where T : class
    {
        var content = At(path).Read(parse);
        if (content is not null) HaveSettled(At(path));
        return content;
    }

    /// <summary>Writes a file. What the disk doesn't take is tried again.</summary>
    /// <param name="failed">Hears when that lasts.</param>
    public void Write(string path, ReadOnlySpan<byte> bytes, Action<Exception> failed)
    {
        if (!gathers) Await();
        var order = new Order(At(path), failed);
        order.File.Change(bytes);
        if (gathers) gathered.Add(order);
        else
        {
            Write(order);
            Note(order);
        }
    }

    /// <summary>What is written from now on waits for <see cref="Begin"/>.</summary>
    internal void Gather() => gathers = true;

    /// <summary>Begins to write what was gathered, while the picture is drawn: a disk may keep one waiting for milliseconds.</summary>
    internal void Begin()
    {
        gathers = false;
        if (gathered.Count > 0) Start();
    }

    /// <summary>Sees to it that no kill can undo what was gathered; only then may it be seen.</summary>
    public void Await()
    {
        if (gathers) Begin();
        if (gathered.Count == 0) return;
        var written = writing!.Value;
        gathered.Clear();
        Array.ForEach(written, Note);
    }

    // On its own: what the task captures is made as the method begins.
    void Start()
    {
        var begun = writing = new Lazy<Order[]>(() =>
        {
            gathered.ForEach(Write);
            return [.. gathered];
        });
        Task.Run(() => begun.Value);
    }

    static void Write(Order order)
    {
        try { order.File.WriteAgain(); }
        catch (Exception e) { order.Fault = e; }
    }

    void Note(Order order)
    {
        var file = order.File;
        if (order.Fault is null)
        {
            refused.RemoveAll(refusal => refusal.File == file);
            HaveSettled(file);
        }
        else if (order.Fault is not (IOException or UnauthorizedAccessException)) order.Failed(order.Fault);
        else if (!refused.Exists(refusal => refusal.File == file)) refused.Add(new Refusal(file, order.Failed, stage.Time.RealNow));
    }

    /// <inheritdoc cref="KeptFile.Delete"/>
    public bool Delete(string path)
    {
        Await();
        refused.RemoveAll(refusal => refusal.File == At(path));
        return At(path).Delete();
    }

    /// <summary>Tells as soon as all that was written so far is on the disk; false if the disk doesn't take it.</summary>
    public async Task<bool> OnDisk()
    {
        Await();
        for (; refused.Count > 0; await Task.Delay(pause))
            if (IsStuck) return false;
        Flush();
        await settling.ConfigureAwait(false);
        return true;
    }

    internal void Save()
    {
        foreach (var refusal in refused.ToArray())
            if (refusal.NextTry <= stage.Time.RealNow || stage.Quitting) TryAgain(refusal);
        // Not all the time: frames, too, would have to wait for a disk that never rests.
        if (stage.Time.RealNow >= nextFlush && settling.IsCompleted) Flush();
    }

    void Flush()
    {
        if (unsettled.Count > 0) Send();
    }

    void Send()
    {
        nextFlush = stage.Time.RealNow + FlushPause;
        KeptFile[] batch = [.. unsettled];
        unsettled.Clear();
        var before = settling;
        settling = Task.Run(() => Settle(before, batch));
    }

    /// <summary>Waits for the disk, though not for ever.</summary>
    internal void Finish()
    {
        Await();
        Flush();
        settling.Wait(patienceAtTheEnd);
    }

    void TryAgain(Refusal refusal)
    {
        try
        {
            refusal.File.WriteAgain();
            refused.Remove(refusal);
            HaveSettled(refusal.File);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            refusal.NextTry = stage.Time.RealNow + Retry;
            if (refusal.Told) return;
            refusal.Told = true;
            refusal.Failed(e);
        }
    }

    async Task Settle(Task before, KeptFile[] batch)
    {
        await before;
        while (!stage.Ended.IsCancellationRequested)
            try
            {
                KeptFile.Settle(batch);
                return;
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException) { await Task.Delay(pause); }
    }

    void HaveSettled(KeptFile file)
    {
        if (!stage.Options.Forgets && !unsettled.Contains(file)) unsettled.Add(file);
    }

    KeptFile At(string path) => files.TryGetValue(path, out var file) ? file : files[path] = new KeptFile(path, stage.Options.Forgets);
}
