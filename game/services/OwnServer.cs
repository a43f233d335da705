using UTF;
using Zeza.Engine;
using Zeza.Server;

namespace Zeza;

/// <summary>The server that the game brings: for downloads, and for players who named no other. Games on one machine share the first one's, and another takes over when that ends.</summary>
public static class OwnServer
{
    const int MostTries = 10;

    static readonly TimeSpan pause = TimeSpan.FromSeconds(0.5), patience = TimeSpan.FromSeconds(3);
    static readonly PerRun<TaskCompletionSource?> starting = new(() => null);

    /// <summary>Whether there is nothing to wait for: it answers and has packed all bundles, or has failed, or the game has no server of its own.</summary>
    public static bool IsReady => Ready.IsCompleted;
    public static Task Ready => starting.Value?.Task ?? Task.CompletedTask;

    /// <summary>Whether this game brings a server at all.</summary>
    public static bool IsExpected => starting.Value is not null;

    /// <summary>Tells that it will be started, so that whoever needs it before then waits.</summary>
    public static void Announce() => starting.Value ??= new TaskCompletionSource();

    /// <summary>Where the players of this machine meet.</summary>
    public static string SharedFolder => StageOptions.OfUser("ZezaServer");

    /// <summary>The word that lets others in, if a game has run a server already.</summary>
    public static string LastWord => File.Exists(AddressIn(SharedFolder)) ? Word.In(File.ReadAllText(AddressIn(SharedFolder))) : "";

    /// <summary>Starts it in the background, or finds the one that runs, and notes its address in the settings.</summary>
    /// <param name="folder">Holds what the server knows.</param>
    /// <param name="ended">Ends it. A process that ends needs no word.</param>
    /// <param name="hosts">Whether friends on other machines may come in.</param>
    /// <returns>Done when the server has ended.</returns>
    public static Task Start(Stage stage, string folder, CancellationToken ended = default, bool hosts = false)
    {
        Announce();
        var (settings, content, ready) = (Settings.Current, stage.Options.ContentFolder, starting.Value!);
        return Task.Run(async () =>
        {
            try { await KeepTrying(() => Run(settings, folder, content, hosts, ready, ended), ended); }
            catch (OperationCanceledException) { }
            catch (Exception e) { Log.Error($"The game plays without a server: {e.Message}"); }
            finally { ready.TrySetResult(); }
        });
    }

    // Another program may hold one of the files for a moment.
    static async Task KeepTrying(Func<Task> run, CancellationToken ended)
    {
        for (var tries = 1; ; tries++)
        {
            try
            {
                await run();
                return;
            }
            catch (Exception e) when (KeptFile.MeansHeld(e) && tries < MostTries) { await Task.Delay(pause, ended); }
        }
    }

    static async Task Run(Settings settings, string folder, string content, bool hosts, TaskCompletionSource ready, CancellationToken ended)
    {
        bool elsewhere = settings.Server != "" && settings.Server != settings.OwnServer;
        void Note(string address)
        {
            settings.OwnServer = address;
            if (!elsewhere) settings.Server = address;
        }

        Directory.CreateDirectory(folder);
        // The address tells the word, and the store what friends have written.
        if (!OperatingSystem.IsWindows()) File.SetUnixFileMode(folder, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
        var (known, packed) = (AddressIn(folder), Path.Combine(folder, "packed"));
        while (true)
        {
            using var held = HeldFile.TryHold(Path.Combine(folder, "running"));
            var address = File.Exists(known) ? await File.ReadAllTextAsync(known, ended) : "";
            if (held is null)
            {
                // The one who holds it may still be starting, and the address be last time's.
                if (address != settings.OwnServer && await Answers(address))
                {
                    Note(address);
                    string word = Word.In(address);
                    bool open = await MeetingPlace.IsOpen(word);
                    settings.OpenServer = open ? MeetingPlace.Address(word) : "";
                    if (hosts) Console.WriteLine(open ? MeetingPlace.Invitation(word) : MeetingPlace.Closed);
                }
                if (settings.OwnServer != "" && File.Exists(packed)) ready.TrySetResult();
                await Task.Delay(pause, ended);
                continue;
            }
            File.Delete(packed);
            await using var server = await Open(folder, content, address, hosts);
            settings.OpenServer = server.Addresses.Count > 1 ? MeetingPlace.Address(Word.In(server.Address)) : "";
            await File.WriteAllTextAsync(known + ".new", server.Address.ToString(), ended);
            File.Move(known + ".new", known, overwrite: true);
            Note(server.Address.ToString());
            Pack(content, folder);
            await File.WriteAllTextAsync(packed, "", ended);
            ready.TrySetResult();
            // Nothing would remember an endless wait: the file would be let go of, and a second server begin.
            while (true) await Task.Delay(TimeSpan.FromHours(1), ended);
        }
    }

    /// <summary>Whether there is a server.</summary>
    public static async Task<bool> Answers(string address)
    {
        using var usual = new HttpMessageInvoker(new SocketsHttpHandler());
        using var impatient = new CancellationTokenSource(patience);
        try
        {
            using var question = new HttpRequestMessage(HttpMethod.Get, address + "probe/connection");
            using var answer = await (FriendsCarrier.To(question.RequestUri!) ?? usual).SendAsync(question, impatient.Token);
            return answer.IsSuccessStatusCode;
        }
        catch (Exception) { return false; }
    }

    // At the address of the last one, where other games still look for it, and with its word, which friends have noted.
    static async Task<ZezaServer> Open(string folder, string content, string last, bool hosts)
    {
        Directory.CreateDirectory(BundlesIn(folder));
        var fresh = new ServerOptions { DataFolder = folder, ContentFolders = [content, BundlesIn(folder)], Log = Log.Error };
        var options = Uri.TryCreate(last, UriKind.Absolute, out var earlier) ? fresh.At(earlier) : fresh; // a power cut may have spoilt it
        if (hosts)
        {
            try
            {
                var open = await StartWith(";" + MeetingPlace.Urls);
                Console.WriteLine(MeetingPlace.Invitation(options.Word));
                return open;
            }
            catch (Exception e) { Log.Error($"Friends can't come in: {e.Message}"); }
        }
        return await StartWith("");

        async Task<ZezaServer> StartWith(string more)
        {
            try { return await ZezaServer.Start(options with { Urls = options.Urls + more }); }
            catch (Exception) when (options != fresh) { return await ZezaServer.Start(options with { Urls = fresh.Urls + more }); } // another program has come there
        }
    }

    static void Pack(string content, string folder)
    {
        try
        {
            foreach (var bundle in ContentPacker.Pack(content, BundlesIn(folder))) Log.Info("Packed " + bundle);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"Levels can't be downloaded: {e.Message}");
        }
    }

    static string AddressIn(string folder) => Path.Combine(folder, "address");
    static string BundlesIn(string folder) => Path.Combine(folder, "bundles");
}
