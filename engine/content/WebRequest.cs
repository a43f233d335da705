using System.Diagnostics;
using System.Net;
using System.Runtime.CompilerServices;
using System.Text;
using System.Text.Json;

namespace Zeza.Engine;

/// <summary>Why a web request gave nothing.</summary>
public enum WebFailure { None, Connection, Status, Data, Disk, Held }

/// <summary>A request to a web server. Routines wait for it, and end it when they end; callbacks come on the main thread whatever became of the asker.</summary>
public sealed class WebRequest : Wait
{
    const float TimeLimit = 30;

    // In bytes: who says less within the time limit is as good as silent.
    const int Whisper = 1024;

    /// <summary>In bytes: more than any list that a server tells.</summary>
    public const int LongList = 3 << 19;

    // Whatever is missing would only show where it is used.
    static readonly JsonSerializerOptions whole = new(JsonSerializerDefaults.Web)
    {
        RespectNullableAnnotations = true, RespectRequiredConstructorParameters = true, AllowDuplicateProperties = false,
    };

    readonly Stage stage = Stage.Current;
    readonly CancellationTokenSource ended;
    readonly TimeSpan patience;
    readonly Intake intake;
    Action<WebRequest>? then;

    WebRequest(string address, float timeLimit, int longest)
    {
        (Address, patience, intake) = (address, TimeSpan.FromSeconds(timeLimit), new Intake(stage.LongAnswersOf(address), longest));
        ended = CancellationTokenSource.CreateLinkedTokenSource(stage.Ended);
        ended.CancelAfter(patience);
    }

    public string Address { get; }

    public bool Done { get; private set; }
    public WebFailure Failure { get; private set; }
    public string Error { get; private set; } = "";
    public int Status { get; private set; }

    /// <summary>The body of a good answer; empty after a failure, so that an error page is never taken for data.</summary>
    public byte[] Bytes { get; private set; } = [];

    public string Text => Encoding.UTF8.GetString(Bytes);
    public bool Good => Done && Failure == WebFailure.None;

    /// <summary>How much of the body has come, from 0 to 1, when the server told its length.</summary>
    public float Progress { get; private set; }

    /// <summary>How many bytes the body has, as the server told before it came; 0 when it didn't.</summary>
    public long Length { get; private set; }

    /// <summary>How long the answer took to arrive, however late the game came to look at it.</summary>
    public TimeSpan Took { get; private set; }

    /// <param name="timeLimit">How many seconds the server may be silent, before its answer or within it.</param>
    /// <param name="longest">How many bytes are taken; a longer answer is a failure.</param>
    public static WebRequest Get(string address, float timeLimit = TimeLimit, int longest = LongList) =>
        Start(HttpMethod.Get, address, timeLimit: timeLimit, longest: longest);

    /// <summary>Asks only how long an answer would be.</summary>
    public static WebRequest Measure(string address) => Start(HttpMethod.Head, address);

    /// <summary>Sends the fields of a form, in their order. The answer is short, as to all that changes something: it may be kept, or sent on.</summary>
    public static WebRequest Post(string address, params IEnumerable<(string Name, string Value)> fields) => Post(address, fields, Intake.Short);

    /// <param name="longest">How many bytes are taken; a longer answer is a failure.</param>
    public static WebRequest Post(string address, IEnumerable<(string Name, string Value)> fields, int longest) =>
        Start(HttpMethod.Post, address, new FormUrlEncodedContent(fields.Select(field => KeyValuePair.Create(field.Name, field.Value))), longest: longest);

    public static WebRequest PostText(string address, string body) => Start(HttpMethod.Post, address, Json(body));
    public static WebRequest Put(string address, string body) => Start(HttpMethod.Put, address, Json(body));
    public static WebRequest Patch(string address, string body) => Start(HttpMethod.Patch, address, Json(body));
    public static WebRequest Delete(string address) => Start(HttpMethod.Delete, address);

    /// <summary>Writes the body to a file, which appears only when it is complete.</summary>
    public static WebRequest Download(string address, string file, float timeLimit = TimeLimit) => Start(HttpMethod.Get, address, file: file, timeLimit: timeLimit);

    /// <summary>Calls back when the request is over, also after a failure.</summary>
    public WebRequest Then(Action<WebRequest> call)
    {
        if (Done) Guard.Run(Address, () => call(this));
        else then += call;
        return this;
    }

    /// <summary>Ends the request; nobody is called back.</summary>
    public void Cancel()
    {
        then = null;
        if (!Done) ended.Cancel();
    }

    protected internal override bool IsOver(Stage stage) => Done;
    protected internal override void Abandon() => Cancel();

    /// <summary>Lets an async operation wait for the answer; what follows runs on the main thread.</summary>
    public Awaiter GetAwaiter() => new(this);

    public readonly struct Awaiter(WebRequest request) : INotifyCompletion
    {
        public bool IsCompleted => request.Done;
        public WebRequest GetResult() => request;
        public void OnCompleted(Action next) => request.Then(_ => next());
    }

    /// <summary>The text of a good answer, for async operations.</summary>
    /// <exception cref="HttpRequestException">There was none.</exception>
    public async Task<string> Answer()
    {
        await Success();
        return Text;
    }

    async Task Success()
    {
        await this;
        if (!Good) throw new HttpRequestException(Error, null, Status > 0 ? (HttpStatusCode)Status : null);
    }

    /// <summary>What a good answer tells in JSON, for async operations.</summary>
    /// <exception cref="HttpRequestException">There was none, or it told something else, as the page of a hotel's network does.</exception>
    public async Task<T> Answer<T>()
    {
        await Success();
        return Read<T>(Bytes);
    }

    /// <summary>What a text of a server tells in JSON, with all that belongs to it.</summary>
    /// <exception cref="HttpRequestException">It tells something else.</exception>
    public static T Read<T>(ReadOnlySpan<byte> text)
    {
        try { return JsonSerializer.Deserialize<T>(text, whole) ?? throw new JsonException("it is empty"); }
        catch (Exception e) when (e is JsonException or ArgumentException) { throw new HttpRequestException("the answer makes no sense: " + e.Message); }
    }

    static StringContent Json(string body) => new(body, Encoding.UTF8, "application/json");

    static WebRequest Start(HttpMethod method, string address, HttpContent? body = null, string? file = null, float timeLimit = TimeLimit, int longest = Intake.Short)
    {
        var request = new WebRequest(address, timeLimit, longest);
        request.stage.Save();
        // Whoever changes something elsewhere may rely on what is kept here, also after a power cut.
        var kept = method == HttpMethod.Get || method == HttpMethod.Head ? Task.FromResult(true) : request.stage.Files.OnDisk();
        request.stage.Await(Task.Run(() => request.Send(kept, method, body, file)));
        return request;
    }

    async Task Send(Task<bool> kept, HttpMethod method, HttpContent? body, string? file)
    {
        var (failure, error, status, bytes) = (WebFailure.None, "", 0, Array.Empty<byte>());
        long start = Stopwatch.GetTimestamp();
        try
        {
            if (!await kept.WaitAsync(ended.Token)) throw new IOException("the disk doesn't take what has changed here");
            using var message = new HttpRequestMessage(method, Address) { Content = body };
            using var answer = await WebClient.Send(message, stage.Device, ended.Token);
            status = (int)answer.StatusCode;
            Length = answer.Content.Headers.ContentLength ?? 0;
            if (!answer.IsSuccessStatusCode) (failure, error) = (WebFailure.Status, $"the server answered {status}");
            else if (file is null) bytes = await ReadAll(answer);
            else await Save(answer, file);
        }
        catch (Exception e) when (WebClient.IsFailure(e))
        {
            (failure, error) = (WebFailure.Connection, e is OperationCanceledException ? "no answer in time" : e.Message);
        }
        catch (Exception e) // whatever it is, somebody waits for the end
        {
            (failure, error) = (WebClient.KindOf(e), e.Message);
        }
        Took = Stopwatch.GetElapsedTime(start);
        stage.Post(() =>
        {
            (Failure, Error, Status, Bytes, Done) = (failure, error, status, bytes, true);
            ended.Dispose();
            if (failure == WebFailure.None) Progress = 1;
            try { then?.Invoke(this); }
            finally { intake.Release(); }
        });
    }

    async Task<byte[]> ReadAll(HttpResponseMessage answer)
    {
        await Copy(answer, some => intake.Take(some, ended.Token));
        return intake.Bytes.ToArray();
    }

    async Task Save(HttpResponseMessage answer, string file)
    {
        string unfinished = $"{file}.{Guid.NewGuid():N}.part";
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
            await using (var stream = File.Create(unfinished))
                await Copy(answer, some => stream.Position + some.Length <= Bundle.Largest
                    ? stream.WriteAsync(some, ended.Token) : throw Intake.TooLong(Bundle.Largest));
            await Patience.Do(() => File.Move(unfinished, file, overwrite: true));
        }
        finally
        {
            File.Delete(unfinished);
        }
    }

    async Task Copy(HttpResponseMessage answer, Func<ReadOnlyMemory<byte>, ValueTask> take)
    {
        long done = 0, counted = 0;
        await using var from = await answer.Content.ReadAsStreamAsync(ended.Token);
        byte[] buffer = new byte[81920];
        while (await from.ReadAsync(buffer, ended.Token) is > 0 and var count)
        {
            done += count;
            bool speaks = done - counted >= Whisper;
            if (speaks) ended.CancelAfter(Timeout.InfiniteTimeSpan); // only the server's silence counts
            await take(buffer.AsMemory(0, count));
            if (speaks)
            {
                ended.CancelAfter(patience);
                counted = done;
            }
            stage.Device.NeedNetwork();
            if (Length > 0) Progress = Math.Min(0.99f, (float)done / Length);
        }
    }
}
