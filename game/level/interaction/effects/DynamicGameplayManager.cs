using Zeza.Engine;

namespace Zeza_Common;

/// <summary>A question that the story asks, with two answers.</summary>
public sealed class DynamicGameplayManager : LevelPart
{
    public SceneObject DynamicGameplayPopUp = null!;
    public Button OptionAButton = null!;
    public Button OptionBButton = null!;
    public AudioManager? AudioManager;
    public SceneEvent OnOptionA = new();
    public SceneEvent OnOptionB = new();

    protected override void OnStarted()
    {
        OptionAButton.OnClick.Add(OnOptionSelected);
        OptionAButton.OnClick.Add(OnOptionASelected);
        OptionBButton.OnClick.Add(OnOptionSelected);
        OptionBButton.OnClick.Add(OnOptionBSelected);
    }

    public void ShowDynamicGameplayPopUp()
    {
        CancelCalls(HideDynamicGameplayPopUp); // One answer may lead to the next question.
        SetButtons(true);
        DynamicGameplayPopUp.Show();
    }

    public void HideDynamicGameplayPopUp() => DynamicGameplayPopUp.Hide();

    /// <summary>Takes no other answer any more; the question stays a moment longer.</summary>
    public void OnOptionSelected()
    {
        AudioManager.Alive()?.StartPlayingAudio(0);
        SetButtons(false);
        After(0.5f, HideDynamicGameplayPopUp);
    }

    public void OnOptionASelected() => OnOptionA.Raise();
    public void OnOptionBSelected() => OnOptionB.Raise();

    void SetButtons(bool value) => OptionAButton.Interactable = OptionBButton.Interactable = value;
}
