/*
 * Feeds the engine scenes, drawings, bundles and web answers built to exhaust it or to reach
 * outside their folder, and checks that it refuses or survives them. Content tests write files
 * into a folder below the stage's downloads, load a scene and look at its error. Bundle tests look
 * at what is left on disk. Web tests start a local server through Serve, which answers on another
 * thread, and usually play frames until the result arrives.
 */
using System.IO.Compression;
using System.Net;
using System.Net.Sockets;
using System.Text;
using Zeza.Engine;
using WebRequest = Zeza.Engine.WebRequest;

namespace Zeza.Tests.Content;

[NotForDownloads]
public sealed class Treasurer : Component;

public sealed class Echo : Component
{
    public SceneEvent OnCall = new();

    public void Call() => OnCall.Raise();
}

/// <summary>What a server sends may have been made to do harm.</summary>
public sealed class HostileContentTests : IDisposable
{
    readonly TestStage test = new();
    readonly TcpListener server = new(IPAddress.Loopback, 0);
    readonly string download;

    public HostileContentTests()
    {
        download = Directory.CreateDirectory(Path.Combine(test.Stage.Downloads.Folder, "level")).FullName;
        test.Stage.Content.AddFolder(download);
    }

    public void Dispose()
    {
        // Disposing the listener makes the pending accept in Serve throw outside its try, which
        // ends that endless loop.
        server.Dispose();
        test.Dispose();
    }

    /// <summary>
    /// The word also closes each element, so it can't carry attributes: a depth of 60 gives 60
    /// opening tags, the inner text and 60 closing tags.
    /// </summary>
    static string Nested(string word, int depth, string inner = "") =>
        string.Concat(Enumerable.Repeat($"<{word}>", depth)) + inner + string.Concat(Enumerable.Repeat($"</{word}>", depth));

    static string Tenfold(string text) => string.Concat(Enumerable.Repeat(text, 10));

    void Write(string name, string text) => File.WriteAllText(Path.Combine(download, name), text);

    [Theory]
    [InlineData("<object><Treasurer/></object>", "a download may not bring a Treasurer")]
    [InlineData("<include src='deep.part'/>", "more than 100 deep")]
    [InlineData("<copy of='tower'/>", "more than 100 deep")]
    [InlineData("<object art='deep.svg'/>", "more than 40 deep")]
    [InlineData("<object art='curious.svg'/>", "leads to a file that is not there")]
    [InlineData("<include src='many0.part'/>", "the files taken in become too many")]
    [InlineData("<include src='long0.part' x='aaaaaaaaaa'/>", "a parameter has more than 1000 letters")]
    [InlineData("<copy of='many0'/>", "more than 10000 objects")]
    [InlineData("<object art='many.svg'/>", "more than 5000 pieces")]
    public void A_download_that_would_do_harm_is_refused(string content, string fault)
    {
        LoggedErrors.Expect(fault);
        Write("deep.part", $"<scene>{Nested("object", 100_000)}</scene>");
        // Neither template breaks the limit of 100 alone: 60 levels here and 60 in top make 120,
        // so depth has to be counted across copies.
        Write("tower.template", $"<template>{Nested("object", 60, "<copy of='top'/>")}</template>");
        Write("top.template", $"<template>{Nested("object", 60)}</template>");
        Write("deep.svg", $"<svg>{Nested("g", 100_000)}</svg>");
        Write("curious.svg", "<svg><g id='a'><use href='../../private.svg#x'/></g></svg>");
        // This file really exists, two folders above the download, so the refusal comes from where
        // it lies and not from its absence.
        Write("../../private.svg", "<svg><symbol id='x'><circle r='9' fill='$red'/></symbol></svg>");
        // Ten times as much on each of nine steps.
        for (int i = 0; i < 9; i++)
        {
            Write($"many{i}.part", $"<scene>{Tenfold($"<include src='many{i + 1}.part'/>")}</scene>");
            // Starting with 10 letters, x has 100 in long1, 1000 in long2 and would have 10000 in
            // long3, where the limit of 1000 stops it. That is why long9 need not be written.
            Write($"long{i}.part", $"<scene><param name='x'/><include src='long{i + 1}.part' x='{Tenfold("{x}")}'/></scene>");
            Write($"many{i}.template", $"<template>{Tenfold($"<copy of='many{i + 1}'/>")}</template>");
        }
        // The end of the chains: 10 to the power of 9 objects, were they all taken in.
        Write("many9.part", "<scene><object/></scene>");
        Write("many9.template", "<template/>");
        Write("many.svg", $"<svg>{string.Concat(Enumerable.Range(0, 9).Select(i => $"<symbol id='s{i}'>{Tenfold($"<use href='#s{i + 1}'/>")}</symbol>"))}"
            + "<symbol id='s9'><circle r='9' fill='#ff0000'/></symbol><g id='a'><use href='#s0'/></g></svg>");
        Write("hostile.scene", $"<scene>{content}</scene>");
        var load = test.Stage.Scenes.Load("hostile");
        test.Stage.Frame();
        Assert.NotNull(load.Error);
    }

    [Fact]
    public void An_event_that_raises_itself_comes_to_an_end()
    {
        LoggedErrors.Expect("events raise each other without end");
        // Two calls per raise double the work at each level, so a limit on the depth n alone would
        // still allow about 2 to the power of n calls.
        Write("echo.scene", "<scene><object id='a'><Echo OnCall='#a.Call(); #a.Call()'/></object></scene>");
        test.Open("echo").ById("a")!.Get<Echo>()!.Call();

        var (later, heard) = (new SceneEvent(), false);
        later.Add(() => heard = true);
        later.Raise();
        Assert.True(heard);
    }

    [Fact]
    public async Task A_small_bundle_fills_no_disk()
    {
        string file = Path.Combine(test.DataFolder, "bundle");
        var zeros = new byte[1 << 20];
        // 257 entries of 1 MiB each; zeros shrink to almost nothing when packed, so the size of
        // the file gives no warning.
        Bundle.Pack(file, Enumerable.Range(0, 257).Select(i => ($"{i}", zeros)));
        await Assert.ThrowsAsync<InvalidDataException>(() => Bundle.Unpack(file, file + " unpacked"));
        Assert.Empty(Directory.GetDirectories(test.DataFolder, "bundle*"));
    }

    [Fact]
    public async Task A_bundle_that_reaches_out_of_its_folder_leaves_nothing_behind()
    {
        // The entry ../door.scene would land in inbox beside the bundle, where the last check
        // would see it.
        string folder = Path.Combine(test.DataFolder, "inbox"), file = Path.Combine(folder, "bundle");
        Bundle.Pack(file, [("room.scene", [1]), ("../door.scene", [2])]);
        await Assert.ThrowsAnyAsync<IOException>(() => Bundle.Unpack(file, file + " unpacked"));
        Assert.Equal([file], Directory.GetFileSystemEntries(folder));
    }

    [Fact]
    public void An_answer_without_end_is_given_up()
    {
        var request = WebRequest.Get(Serve(Endless));
        test.Stage.PlayUntil(() => request.Done);
        Assert.Equal(WebFailure.Data, request.Failure);
    }

    [Fact]
    public void A_line_without_end_is_given_up_and_asked_for_anew()
    {
        var (calls, heard) = (0, "");
        WebLines.Listen(Serve(body =>
        {
            // Endless returns only by an exception, when the listener hangs up, so the good line
            // is written on the second connection.
            if (calls++ == 0) Endless(body);
            body.Write("Zoë\r\n"u8);
        }), line => heard = Encoding.UTF8.GetString(line));
        test.Stage.PlayUntil(() => heard == "Zoë");
    }

    [Fact]
    public void Who_is_hung_up_on_at_once_listens_anew()
    {
        string heard = "";
        test.Stage.Device.Carrier = new HttpMessageInvoker(new FirstHungUp());
        WebLines.Listen(Serve(body => body.Write("Zoe\r\n"u8)), line => heard = Encoding.UTF8.GetString(line));
        test.Stage.PlayUntil(() => heard == "Zoe");
    }

    /// <summary>
    /// Throws from SendAsync itself and not through a failed task, as the method isn't async. Later
    /// calls go through, and need decompression because Serve packs its answers.
    /// </summary>
    sealed class FirstHungUp() : DelegatingHandler(new SocketsHttpHandler { AutomaticDecompression = DecompressionMethods.All })
    {
        int calls;

        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken ended) =>
            calls++ == 0 ? throw new SocketException((int)SocketError.NotConnected) : base.SendAsync(request, ended);
    }

    [Fact]
    public void A_long_line_comes_as_it_was_sent()
    {
        // The digits of 0 to 39999 in a row, 188890 letters: a lost or swapped piece would show,
        // which one repeated letter would hide.
        string sent = string.Concat(Enumerable.Range(0, 40_000)), heard = "";
        WebLines.Listen(Serve(body => body.Write(Encoding.ASCII.GetBytes(sent + "\r\n"))), line => heard = Encoding.ASCII.GetString(line));
        test.Stage.PlayUntil(() => heard != "");
        Assert.Equal(sent, heard);
    }

    [Fact]
    public void Who_stops_listening_at_once_keeps_the_game_waiting_for_nothing()
    {
        string address = Serve(_ => { });
        for (int i = 0; i < 200; i++) WebLines.Listen(address, _ => { }).Stop();
        test.Stage.PlayUntil(() => !test.Stage.IsWaiting);
    }

    [Fact]
    public void A_long_frame_makes_no_answer_slow()
    {
        var request = WebRequest.Get(Serve(body => body.Write("pong"u8)));
        // Took has to be set without a frame, while Done waits for one; the time measured thus
        // leaves out a long frame.
        Assert.True(SpinWait.SpinUntil(() => request.Took > TimeSpan.Zero, TimeSpan.FromSeconds(30)));
        Assert.False(request.Done); // no frame has been played
    }

    static void Endless(Stream body)
    {
        for (byte[] letters = Encoding.ASCII.GetBytes(new string('a', 1 << 20)); ;) body.Write(letters);
    }

    // Packed, so that little is much.
    string Serve(Action<Stream> answer)
    {
        // Has to come before LocalEndpoint is read: port 0 asks the system for a free port, which
        // is known only once the listener runs.
        server.Start();
        Task.Run(async () =>
        {
            while (true)
            {
                using var client = await server.AcceptTcpClientAsync();
                try
                {
                    var stream = client.GetStream();
                    _ = stream.Read(new byte[4096]);
                    stream.Write("HTTP/1.1 200 OK\r\nContent-Encoding: gzip\r\nConnection: close\r\n\r\n"u8);
                    using var body = new GZipStream(stream, CompressionLevel.Fastest);
                    answer(body);
                }
                catch (IOException) { } // the game has hung up
            }
        });
        return $"http://{server.LocalEndpoint}/";
    }
}
