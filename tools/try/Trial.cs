using System.Collections.Concurrent;
using System.Globalization;
using Zeza.Engine;

namespace Zeza.Tools;

/// <summary>A game that is played by pictures: it takes steps whose places are pixels, and gives away no names.</summary>
internal sealed class Trial
{
    /// <summary>Begins each line of an answer that tells of something wrong.</summary>
    public const string Fault = "fault: ";

    // In seconds: what follows a step before its picture is taken, and the time between the pictures of a wait.
    const float Answer = 0.9f, Watching = 2.5f, LongestWait = 120;

    static readonly Vec Picture = new(1280, 720);

    readonly ConcurrentQueue<string> faults = [];
    readonly Headless player;
    readonly Steps steps;
    readonly Sheet sheet;
    readonly Served server;

    public Trial(Workshop workshop, string scene, string folder)
    {
        Log.Written += (level, text) =>
        {
            if (level == Log.Level.Error) faults.Enqueue(text);
        };
        sheet = new Sheet(folder);
        string data = Directory.CreateDirectory(Path.Combine(folder, "player")).FullName;
        player = new Headless(workshop.Begin(data));
        server = new Served(player.Stage, data);
        // Frames race here: a moment of reading would look like seconds on the loading page, and an answer of the server would come too late.
        player.Played += () =>
        {
            SpinWait.SpinUntil(() => OwnServer.IsReady && !player.Stage.Scenes.IsReading);
            Thread.Sleep(1);
        };
        steps = new Steps(player);
        try
        {
            player.Open(scene);
            IsOpen = true;
        }
        catch (InvalidOperationException e)
        {
            faults.Enqueue(e.Message);
        }
    }

    public bool IsOpen { get; private set; }

    /// <summary>Plays some steps, and tells which pictures show what came of them.</summary>
    public string Do(string script)
    {
        int before = sheet.Files.Count;
        try
        {
            if (IsOpen)
            {
                var all = Steps.Read(script).Select(step => (Written: step, Meant: InCanvasUnits(step))).ToList();
                for (int i = 0; i < all.Count; i++) Do(all[i].Written, all[i].Meant, isWatched: i + 1 < all.Count && IsWait(all[i + 1].Written));
            }
        }
        catch (StepException e)
        {
            faults.Enqueue(e.Message);
        }
        var pictures = sheet.Files[before..];
        if (pictures.Count > 1) sheet.Finish();
        else sheet.Forget();

        var lines = sheet.Files[before..].Where(Sheet.IsSheet).Select(file => $"meanwhile: {file}").ToList();
        if (pictures.FindLast(file => !Sheet.IsSheet(file)) is { } last)
            lines.Add(FormattableString.Invariant($"after {TimeSpan.FromSeconds(player.Stage.Time.RealNow):h\\:mm\\:ss}: {last}"));
        while (faults.TryDequeue(out string? fault)) lines.Add(Fault + fault);
        return string.Join('\n', lines);
    }

    static bool IsWait(WrittenStep step) => step.Words is ["wait", _];

    // Whoever waits after a step says himself how long, which games of skill need.
    void Do(WrittenStep written, WrittenStep meant, bool isWatched)
    {
        if (written.Words is not ["wait", var time])
        {
            if (written.Words is ["tap", _, "twice"]) steps.Do(meant);
            steps.Do(meant);
            if (isWatched) return;
            player.Play(Answer);
            sheet.Take(player, written.ToString());
            return;
        }
        for (float left = Seconds(time); left > 0; left -= Watching)
        {
            player.Play(Math.Min(left, Watching));
            sheet.Take(player, "wait");
        }
    }

    WrittenStep InCanvasUnits(WrittenStep step) => step.Words switch
    {
        ["tap" or "press" or "move" or "release", var at] => step with { Words = [step.Words[0], Place(at)] },
        ["tap", var at, "twice"] => step with { Words = ["tap", Place(at)] },
        ["drag", var from, var to] => step with { Words = ["drag", Place(from), Place(to)] },
        ["wheel", var at, var turns] => step with { Words = ["wheel", Place(at), turns] },
        ["swipe", var at, "up" or "down" or "left" or "right"] => step with { Words = ["swipe", Place(at), step.Words[2]] },
        ["key" or "type" or "wait", _] => step,
        _ => throw new StepException($"'{step}' is no step; see try --help"),
    };

    string Place(string pixel)
    {
        // An upright game stands in the middle of the picture.
        var size = player.Stage.Screen.Size;
        float scale = Math.Min(Picture.X / size.X, Picture.Y / size.Y);
        return Finder.Point(pixel) is { X: >= 0, Y: >= 0 } at && at.X <= Picture.X && at.Y <= Picture.Y
            ? FormattableString.Invariant($"{(at.X - Picture.X / 2) / scale},{(Picture.Y / 2 - at.Y) / scale}")
            : throw new StepException($"'{pixel}' is no pixel of the picture, such as 640,360");
    }

    static float Seconds(string text) => float.TryParse(text, CultureInfo.InvariantCulture, out float seconds) && seconds is > 0 and <= LongestWait
        ? seconds : throw new StepException($"'{text}' is no time up to {LongestWait} seconds");

    public string End()
    {
        IsOpen = false;
        player.Stage.Close();
        server.Dispose();
        return "The game is closed.";
    }
}
