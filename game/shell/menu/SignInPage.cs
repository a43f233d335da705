using UTF;
using Zeza;
using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>Asks under which name the player's progress is kept, and for a word that lets nobody else come to it.</summary>
public sealed class SignInPage : Component
{
    public required InputField NameField, WordField;
    public required LocalizeText Title, Text;
    public required Button YesButton;
    public required Button CloseButton;

    TaskCompletionSource<(string, string)?>? answer;
    bool lacksOnlyWord;

    /// <summary>The name that the player writes and his word, which may be empty; none if he doesn't want to.</summary>
    /// <param name="isKnownOtherwise">The name that stands there is known, but not with his word.</param>
    public Task<(string Name, string Word)?> Ask(bool isKnownOtherwise = false)
    {
        Give(null); // to whoever asked before
        answer = new TaskCompletionSource<(string, string)?>();
        bool isHere = MeetingPlace.IsOnlyHere;
        Text.LocalizationKey = isKnownOtherwise ? "SignIn_Other_Word" : !isHere ? "SignIn_Text_Elsewhere" : "SignIn_Text";
        string name = PlayerProfile.Own.Name;
        bool isNamed = name != "" && !PlayerIdentity.IsNumber(name);
        Title.LocalizationKey = !isNamed ? "SignIn_Title" : !isHere ? "SignIn_Title_Named" : "SignIn_Title_Here";
        lacksOnlyWord = isNamed || isKnownOtherwise;
        if (NameField.Text == "" && isNamed) NameField.Text = name;
        if (!isKnownOtherwise) WordField.Text = "";
        Object.Show();
        return answer.Task;
    }

    /// <summary>Whoever has asked gets no name.</summary>
    public void Withdraw() => Give(null);

    protected override void OnEnabled() => After(0, () =>
    {
        var field = lacksOnlyWord ? WordField : NameField;
        field.Focus();
        field.MarkAll();
    });

    protected override void OnStarted()
    {
        YesButton.OnClick.Add(Accept);
        NameField.OnSubmit.Add(_ =>
        {
            // Who goes on by enter would else be signed in before he has seen that a word can be given.
            if (WordField.Text == "") WordField.Focus();
            else Accept();
        });
        WordField.OnSubmit.Add(_ => Accept());
        CloseButton.OnClick.Add(Withdraw);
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
