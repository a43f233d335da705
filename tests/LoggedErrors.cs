using System.Collections.Concurrent;
using System.Reflection;
using System.Runtime.CompilerServices;
using Xunit.v3;
using Zeza.Engine;

[assembly: Zeza.Tests.LoggedErrors]

namespace Zeza.Tests;

/// <summary>Fails every test in which an error is logged that it doesn't expect: the stage only logs what a script throws, and goes on.</summary>
[AttributeUsage(AttributeTargets.Assembly)]
sealed class LoggedErrors : BeforeAfterTestAttribute
{
    // What a test leaves running may still log during the next one, so that each error is kept with the test that began it.
    static readonly ConcurrentQueue<(string? Test, string Text)> errors = [];
    static readonly List<string> expected = [], allowed = [];
    static bool outage;

    /// <summary>This test must log an error that contains the text, before or after this call, once or more often.</summary>
    public static void Expect(string text) => expected.Add(text);

    /// <summary>This test may log errors that contain the text, as when it depends on timing whether a request is still under way.</summary>
    public static void Allow(string text) => allowed.Add(text);

    /// <summary>This test takes the server away: whoever asks it may complain in his own words, but no script may break.</summary>
    public static void AllowOutage() => outage = true;

    // Only a test cuts the device off, and which of the game's own requests are still under way then is a matter of timing.
    const string CutOff = "there is no network";

    static bool IsComplaint(string text) => !text.Contains("\n   at ") || text.Contains(nameof(HttpRequestException));

    // Before the first test's constructor, which may already play.
    [ModuleInitializer]
    internal static void Listen() => Log.Written += (level, text) =>
    {
        if (level == Log.Level.Error) errors.Enqueue((TestContext.Current.Test?.UniqueID, text));
    };

    public override void After(MethodInfo methodUnderTest, IXunitTest test)
    {
        List<string> logged = [];
        while (errors.TryDequeue(out var error))
            if (error.Test is null || error.Test == test.UniqueID) logged.Add(error.Text);
        logged.RemoveAll(text => (outage || text.Contains(CutOff)) && IsComplaint(text) && !expected.Exists(text.Contains));
        string[] faults =
        [
            .. logged.Distinct().Where(text => !expected.Concat(allowed).Any(text.Contains)).Take(5).Select(text => "Logged, not expected: " + text),
            .. expected.Where(part => !logged.Exists(text => text.Contains(part))).Select(part => "Expected, not logged: " + part),
        ];
        expected.Clear();
        allowed.Clear();
        outage = false;
        if (faults.Length > 0) Assert.Fail(string.Join('\n', faults));
    }
}
