using System.Reflection;

namespace Zeza.Engine;

/// <summary>The machine the game runs on. Without a window nothing leaves the game, and tests read what it would have done.</summary>
public sealed partial class Device
{
    static readonly Assembly app = Assembly.GetEntryAssembly() ?? typeof(Device).Assembly;

    readonly StageOptions options;
    string clipboard = "";

    internal Device(StageOptions options) => this.options = options;

    /// <summary>What the game calls itself, as its build says: its folders and notes bear the name.</summary>
    public static string AppName { get; } = app.GetCustomAttribute<AssemblyProductAttribute>()?.Product ?? "Game";

    public static string AppVersion { get; } = app.GetName().Version?.ToString(3) ?? "1.0.0";

    /// <summary>Made once in each data folder, so that two folders are two players.</summary>
    public string Id => field ??= ReadOrMakeId();

    /// <summary>Cuts the game off from the network, as a tunnel would: requests fail, also those under way.</summary>
    public bool Offline { get; set; }

    internal Action? FullScreenSwitched;

    /// <summary>Fills the screen with the game, or gives it its window back.</summary>
    public void SwitchFullScreen() => FullScreenSwitched?.Invoke();

    internal void NeedNetwork()
    {
        if (Offline) throw new HttpRequestException("there is no network");
    }

    /// <summary>The text that was copied last, here or in another program.</summary>
    public string Clipboard
    {
        get => options.Headless ? clipboard : SDL.SDL3.SDL_GetClipboardText() ?? "";
        set
        {
            clipboard = value;
            if (!options.Headless) SDL.SDL3.SDL_SetClipboardText(value);
        }
    }

    /// <summary>Copies a picture, a PNG file, with a text for where no picture is taken.</summary>
    public void Copy(byte[] picture, string text)
    {
        clipboard = text;
        if (!options.Headless) CopiedPicture.Put(picture, text);
    }

    /// <summary>The links that were opened in this run, the last one last.</summary>
    public List<string> OpenedLinks { get; } = [];

    /// <summary>Whether anything here opens links, as a desktop without a browser doesn't.</summary>
    public bool OpensLinks { get; set; } = true;

    /// <summary>Opens a web page or begins a mail; anything else is refused, for links also come from outside.</summary>
    public bool OpenLink(string link)
    {
        if (!Uri.TryCreate(link, UriKind.Absolute, out var uri) || uri.Scheme is not ("http" or "https" or "mailto"))
        {
            Log.Warn($"The link '{link}' isn't one to a page or a mail address, it is not opened");
            return false;
        }
        if (!OpensLinks) return false;
        OpenedLinks.Add(uri.AbsoluteUri);
        return options.Headless || SDL.SDL3.SDL_OpenURL(uri.AbsoluteUri);
    }

    /// <summary>From 0 to 1; the screen of a desktop has its own switch for it.</summary>
    public float Brightness => 1;

    /// <summary>Does nothing: there is nothing here to shake.</summary>
    public void Vibrate() { }

    string ReadOrMakeId()
    {
        string file = Path.Combine(options.DataFolder, "device");
        if (File.Exists(file) && Guid.TryParse(File.ReadAllText(file), out var known)) return known.ToString("N");
        var made = Guid.NewGuid();
        Directory.CreateDirectory(options.DataFolder);
        File.WriteAllText(file, made.ToString("N"));
        return made.ToString("N");
    }
}
