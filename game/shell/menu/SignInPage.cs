using UTF;
using Zeza;
using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>Asks under which name the player's progress is kept, and for a word that lets nobody else come to it.</summary>
public sealed class SignInPage : Component
{
    public required InputField NameField, WordField;
    public required LocalizeText Text;
    public required Button YesButton;
    public required Button CloseButton;

    TaskCompletionSource<(string, string)?>? answer;

    /// <summary>The name that the player writes and his word, which may be empty; none if he doesn't want to.</summary>
    public Task<(string Name, string Word)?> Ask()
    {
        Give(null); // to whoever asked before
        answer = new TaskCompletionSource<(string, string)?>();
        Text.LocalizationKey = IsKeptForOtherDevices ? "SignIn_Text_Elsewhere" : "SignIn_Text";
        if (NameField.Text == "" && !PlayerIdentity.IsNumber(PlayerProfile.Own.Name)) NameField.Text = PlayerProfile.Own.Name;
        WordField.Text = "";
        Object.Show();
        return answer.Task;
    }

    // The server that the game brings is out of their reach, unless it lets friends in.
    static bool IsKeptForOtherDevices =>
        Uri.TryCreate(Settings.Current.Server, UriKind.Absolute, out var server) && (!server.IsLoopback || server.Port == MeetingPlace.Port);

    protected override void OnEnabled() => After(0, () =>
    {
        NameField.Focus();
        NameField.MarkAll();
    });

    protected override void OnStarted()
    {
        YesButton.OnClick.Add(Accept);
        NameField.OnSubmit.Add(_ => Accept());
        WordField.OnSubmit.Add(_ => Accept());
        CloseButton.OnClick.Add(() => Give(null));
    }

    void Accept()
    {
        if (NameField.Text.Trim() is { Length: > 0 } name) Give((name, WordField.Text.Trim()));
        else NameField.Focus();
    }

    void Give((string, string)? name)
    {
        if (answer is not { } asked) return;
        answer = null;
        Object.Hide();
        asked.SetResult(name);
    }
}
