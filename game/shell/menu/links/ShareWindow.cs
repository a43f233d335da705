using System.Text.RegularExpressions;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>What the player did with something to share.</summary>
public enum ShareResult { Closed, Copied, Mailed }

/// <summary>Hands a text and a picture to somebody outside of the game: the player copies them or writes a mail.</summary>
public sealed partial class ShareWindow : Component
{
    const string Template = "Share";

    public required Label Title, Text;
    public required Button CopyButton;
    public required Button MailButton;
    public required Button CloseButton;

    /// <summary>Shows the picture; without one it stays as it was drawn.</summary>
    public Picture? Picture;

    /// <summary>What is handed on; of its links only the beginnings can be read in the window.</summary>
    public string Message { get; private set; } = "";

    /// <summary>Shown in place of the text on the button once all is copied.</summary>
    public SceneObject? Copied;

    string subject = "";
    byte[]? png;
    Action<ShareResult>? closed;
    ShareResult result;

    /// <summary>Opens the window over everything else. As beside a window of another program, the game has no focus until it is closed.</summary>
    /// <param name="picture">A PNG file.</param>
    public static ShareWindow Open(string text, string subject = "", byte[]? picture = null, Action<ShareResult>? closed = null)
    {
        var stage = Stage.Current;
        stage.Focus(false);
        var window = stage.Content.Template(Template).Copy(stage.Scenes.Lasting).Get<ShareWindow>()!;
        window.subject = subject;
        window.png = picture;
        window.closed = closed;
        window.Message = text;
        window.Text.Text = LongLink().Replace(text, "$1…");
        if (picture is not null && window.Picture is { } place) place.Image = stage.Images.Read(picture);
        return window;
    }

    protected override void OnCreated()
    {
        Copied?.Hide();
        CopyButton.OnClick.Add(Copy);
        MailButton.OnClick.Add(Mail);
        CloseButton.OnClick.Add(Close);
    }

    // Some languages write whole sentences without a space: only what follows the scheme is the link.
    [GeneratedRegex(@"([a-z]+://\S{24})\S{8,}")]
    private static partial Regex LongLink();

    void Copy()
    {
        if (png is null) Stage.Device.Clipboard = Message;
        else Stage.Device.Copy(png, Message);
        result = ShareResult.Copied;
        if (Copied is null) return;
        CopyButton.Label?.Object.Hide();
        Copied.Show();
    }

    void Mail()
    {
        if (Stage.Device.OpenLink($"mailto:?subject={Uri.EscapeDataString(subject)}&body={Uri.EscapeDataString(Message)}")) result = ShareResult.Mailed;
    }

    void Close()
    {
        Object.Destroy();
        Stage.Focus(true);
        closed?.Invoke(result);
    }
}
