using UTF;
using Zeza;
using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>Asks under which name the player's progress is kept.</summary>
public sealed class SignInPage : Component
{
    public required InputField NameField;
    public required LocalizeText Text;
    public required Button YesButton;
    public required Button CloseButton;

    TaskCompletionSource<string?>? answer;

    /// <summary>The name that the player writes; none if he doesn't want to.</summary>
    public Task<string?> Ask()
    {
        Give(null); // to whoever asked before
        answer = new TaskCompletionSource<string?>();
        Text.LocalizationKey = IsKeptForOtherDevices ? "SignIn_Text_Elsewhere" : "SignIn_Text";
        Object.Show();
        return answer.Task;
    }

    // The server that the game brings is out of their reach, unless it lets friends in.
    static bool IsKeptForOtherDevices =>
        Uri.TryCreate(Settings.Current.Server, UriKind.Absolute, out var server) && (!server.IsLoopback || server.Port == MeetingPlace.Port);

    protected override void OnEnabled() => After(0, NameField.Focus);

    protected override void OnStarted()
    {
        YesButton.OnClick.Add(Accept);
        NameField.OnSubmit.Add(_ => Accept());
        CloseButton.OnClick.Add(() => Give(null));
    }

    void Accept()
    {
        if (NameField.Text.Trim() is { Length: > 0 } name) Give(name);
        else NameField.Focus();
    }

    void Give(string? name)
    {
        if (answer is not { } asked) return;
        answer = null;
        Object.Hide();
        asked.SetResult(name);
    }
}
