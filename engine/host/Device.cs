using System.Globalization;
using System.Text;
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

    /// <summary>Where the id is kept.</summary>
    public string IdFile => Path.Combine(options.DataFolder, "device");

    /// <summary>Cuts the game off from the network, as a tunnel would: requests fail, also those under way.</summary>
    public bool Offline { get; set; }

    /// <summary>Carries the game's requests in place of the usual connections, for whoever wants to read them.</summary>
    public HttpMessageInvoker? Carrier { get; set; }

    /// <summary>Carries requests to servers that need another connection than the usual one; none for all others. Asked on any thread.</summary>
    public Func<Uri, HttpMessageInvoker?> CarrierTo { get; set; } = _ => null;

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

    /// <summary>Opens a web page or begins a mail; anything else is refused, for links also come from outside.</summary>
    public bool OpenLink(string link)
    {
        if (!Uri.TryCreate(link, UriKind.Absolute, out var uri) || uri.Scheme is not ("http" or "https" or "mailto"))
        {
            Log.Warn($"The link '{link}' isn't one to a page or a mail address, it is not opened");
            return false;
        }
        OpenedLinks.Add(uri.AbsoluteUri);
        return options.Headless || SDL.SDL3.SDL_OpenURL(uri.AbsoluteUri);
    }

    /// <summary>What the player's system speaks, such as "ja" or "pt-BR", unless the start named another language.</summary>
    public string Language => options.Language ?? (options.Headless ? "en" : CultureInfo.CurrentUICulture.Name);

    /// <summary>From 0 to 1; the screen of a desktop has its own switch for it.</summary>
    public float Brightness => 1;

    /// <summary>Does nothing: there is nothing here to shake.</summary>
    public void Vibrate() { }

    // Who gets another id is another player for the server.
    string ReadOrMakeId()
    {
        var files = Stage.Current.Files;
        try
        {
            if (files.Read(IdFile, text => $"{Guid.Parse(Encoding.UTF8.GetString(text.Span)):N}") is { } known) return known;
        }
        catch (InvalidDataException e) { Log.Error($"{IdFile} is damaged, and this device gets a new id: {e.Message}"); }
        var made = $"{Guid.NewGuid():N}";
        files.Write(IdFile, Encoding.UTF8.GetBytes(made), e => Log.Error($"{IdFile} can't be written: {e.Message}"));
        return made;
    }
}
