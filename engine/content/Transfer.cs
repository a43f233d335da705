namespace Zeza.Engine;

/// <summary>One bundle on its way into its folder, for everybody who wants it.</summary>
internal sealed class Transfer
{
    readonly Stage stage;
    readonly string folder;
    readonly WebRequest request;

    public Transfer(Stage stage, string address, string folder)
    {
        (this.stage, this.folder) = (stage, folder);
        request = WebRequest.Download(address, folder + ".bundle").Then(_ => Unpack());
    }

    public int Users { get; set; }
    public long Length => request.Length;
    public float Progress => request.Progress;
    public bool Done { get; private set; }
    public WebFailure Failure { get; private set; }
    public string Error { get; private set; } = "";

    /// <summary>Raised when the bundle is there or can't be had, or nobody wants it any more.</summary>
    public event Action? Over;

    /// <summary>One user less; the last one ends it without a word.</summary>
    public void Release()
    {
        if (--Users > 0 || request.Done) return;
        request.Cancel();
        Over?.Invoke();
    }

    void Unpack()
    {
        if (!request.Good) End(request.Failure, request.Error);
        else stage.Await(Task.Run(async () =>
        {
            var (failure, error) = (WebFailure.None, "");
            try { await Bundle.Unpack(folder + ".bundle", folder); }
            catch (Exception e) { (failure, error) = (WebClient.KindOf(e), e.Message); } // whatever it is, somebody waits for the end
            try { await Patience.Do(() => File.Delete(folder + ".bundle")); }
            catch (HeldException) { } // the next start deletes it
            stage.Post(() => End(failure, error));
        }));
    }

    void End(WebFailure failure, string error)
    {
        (Failure, Error, Done) = (failure, error, true);
        if (error == "") stage.Content.AddFolder(folder);
        else Log.Error($"{request.Address} can't be downloaded: {error}");
        Over?.Invoke();
    }
}
