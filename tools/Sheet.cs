using SkiaSharp;
using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tools;

/// <summary>The pictures of a walk: each by itself as 001.jpg, and nine to a sheet with their numbers and captions.</summary>
internal sealed class Sheet
{
    const int Across = 3, Width = 640, Height = 360, CaptionHeight = 26, Quality = 88;

    // In seconds of the game: how often a cut-scene is pictured, and how long a new text is given to appear.
    const double NowAndThen = 3, Appearing = 0.35;

    readonly string folder;
    readonly List<(SKImage Picture, string Caption)> waiting = [];
    readonly HashSet<string> captions = [], texts = [];
    int taken, sheets;
    double takenAt;
    double? newTextAt;

    public Sheet(string folder)
    {
        this.folder = Directory.CreateDirectory(folder).FullName;
        // What a longer walk has left there would be taken for this one's.
        foreach (string file in Directory.GetFiles(folder, "*.jpg"))
            if (Path.GetFileNameWithoutExtension(file).Replace("sheet-", "") is { Length: >= 2 and <= 4 } number && number.All(char.IsAsciiDigit)) File.Delete(file);
    }

    /// <summary>The files written so far, pictures and sheets.</summary>
    public List<string> Files { get; } = [];

    public void Take(Headless player, string caption, bool onlyOnce = false)
    {
        if (!captions.Add(caption) && onlyOnce) return;
        var picture = player.Shoot();
        (takenAt, newTextAt) = (player.Stage.Time.RealNow, null);
        texts.UnionWith(TextsOn(player.Stage));
        Write(picture, $"{++taken:000}.jpg");
        waiting.Add((picture, $"{taken:000}  {caption}"));
        if (waiting.Count == Across * Across) Finish();
    }

    /// <summary>For what the player can only watch.</summary>
    /// <param name="since">When he could last act.</param>
    public void TakeNowAndThen(Sitting sitting, double since)
    {
        if (newTextAt is null && sitting.Time - since > NowAndThen && Math.Abs(sitting.Time - takenAt) > NowAndThen) Take(sitting.Player, "meanwhile");
    }

    /// <summary>Takes a picture of each text that hasn't been seen yet.</summary>
    public void Watch(Sitting sitting)
    {
        if (TextsOn(sitting.Stage).FirstOrDefault(key => !texts.Contains(key)) is not { } text) newTextAt = null;
        else if (Math.Abs(sitting.Time - (newTextAt ??= sitting.Time)) >= Appearing) Take(sitting.Player, text);
    }

    static IEnumerable<string> TextsOn(Stage stage) => stage.Find.All<LocalizeText>().Select(text => text.LocalizationKey).Where(key => key != "");

    /// <summary>Lays out the pictures that aren't on a sheet yet.</summary>
    public void Finish()
    {
        if (waiting.Count == 0) return;
        int rows = (waiting.Count + Across - 1) / Across;
        using var surface = SKSurface.Create(new SKImageInfo(Math.Min(Across, waiting.Count) * Width, rows * (Height + CaptionHeight)));
        using var captions = new Captions(18);
        surface.Canvas.Clear(SKColors.Black);
        foreach (var (place, (picture, caption)) in waiting.Index())
        {
            int x = place % Across * Width, y = place / Across * (Height + CaptionHeight);
            captions.Write(surface.Canvas, caption, x + 6, y + CaptionHeight - 6);
            surface.Canvas.DrawImage(picture, SKRect.Create(x, y + CaptionHeight, Width - 2, Height), new SKSamplingOptions(SKFilterMode.Linear));
        }
        Forget();
        using var whole = surface.Snapshot();
        Write(whole, $"sheet-{++sheets:00}.jpg");
    }

    /// <summary>The pictures that aren't on a sheet yet need none.</summary>
    public void Forget()
    {
        foreach (var (picture, _) in waiting) picture.Dispose();
        waiting.Clear();
    }

    public static bool IsSheet(string file) => Path.GetFileName(file).StartsWith("sheet-", StringComparison.Ordinal);

    void Write(SKImage picture, string name)
    {
        using var file = picture.Encode(SKEncodedImageFormat.Jpeg, Quality);
        Files.Add(Path.Combine(folder, name));
        File.WriteAllBytes(Files[^1], file.Span);
    }
}
