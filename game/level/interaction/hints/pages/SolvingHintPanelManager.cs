using System.Collections;
using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Shows the pages that help with a level's solvings, one at a time over the whole screen.</summary>
public sealed class SolvingHintPanelManager : Component
{
    public SceneObject SolvingHintCanvas = null!;
    public Button? CloseButton;

    /// <summary>Holds the pages.</summary>
    public SceneObject? Pages;

    /// <summary>The pages by number, in the order in which they lie there.</summary>
    public List<SceneObject> SolvingHints { get => field ??= [.. Pages?.Children ?? []]; set; }

    public SceneEvent OnCloseSolving = new();
    public PhoneSolvingClue PhoneSolvingClue = new();
    public AudioManager? AudioManager;

    protected override void OnStarted() => CloseButton.Alive()?.OnClick.Add(OnClickCloseSolvingButton);

    public SceneObject? PageCalled(string name) => SolvingHints.Find(page => page.Name == name);

    public void ShowSolvingHints(int index) => ShowPage(SolvingHints.ElementAtOrDefault(index));

    public void ShowPage(SceneObject? page)
    {
        SolvingHintCanvas.Show();
        HideAllSolvingHints();
        page.Alive()?.Show();
    }

    public void HideAllSolvingHints() => SolvingHints.ForEach(page => page.Hide());

    public void OnClickCloseSolvingButton()
    {
        HideAllSolvingHints();
        OnCloseSolving.Raise();
        SolvingHintCanvas.Hide();
        AudioManager.Alive()?.StartPlayingAudio(0);
    }

    /// <summary>Holds the phone up with a picture, for some seconds.</summary>
    public void ShowSolvingClueScanning(int SpriteIndex, bool canShow)
    {
        if (!canShow) return;
        if (SpriteIndex != -1) PhoneSolvingClue.ClueImage.Alive()?.Image = PhoneSolvingClue.SolvingClues[SpriteIndex];
        StartRoutine(OnClueScanning());
    }

    IEnumerator OnClueScanning()
    {
        PhoneSolvingClue.Canvas.Alive()?.Show();
        MovePhone("Phone Up");
        yield return Wait.Seconds(6);
        MovePhone("Phone Down");
        yield return Wait.Seconds(2);
        PhoneSolvingClue.Canvas.Alive()?.Hide();
    }

    void MovePhone(string trigger)
    {
        AudioManager.Alive()?.StartPlayingAudio(1);
        PhoneSolvingClue.animator.Alive()?.Trigger(trigger);
    }
}
