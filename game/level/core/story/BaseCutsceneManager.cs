using System.Collections;
using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Plays the spoken dialogues of a level, alone or while a cut-scene stands still for them.</summary>
/// <remarks>Lines are numbered through all dialogues; each is shown for as long as its voice speaks.</remarks>
public partial class BaseCutsceneManager : LevelPart
{
    // Each cut-scene has a cover and an animation on it.
    public SceneObject[] CutsceneBlockCanvas = [];
    public Animator[] CutsceneAnimator = [];

    /// <summary>Begins the keys of lines that have none of their own; their number follows.</summary>
    public string Firsttext = "Zeza_L311_Dia_";
    public string[] Texts = [];

    public string[] CharacterTexts = [];
    public SceneObject[] CharactersImage = [];

    /// <summary>For each character the voice that murmurs those lines for which there is no clip.</summary>
    public string[] CharacterVoices = [];

    public LocalizeText CharName = null!;
    public LocalizeText Dialog = null!;
    public AudioManager AudioManager = null!;

    /// <summary>Skips the rest; it is shown with the last line.</summary>
    public Button? CloseButton;
    public SceneObject DialoguePanel = null!;

    public List<OrderToPlay> OrderID = [];

    /// <summary>The line that is spoken now or next.</summary>
    public int CurrentCount;

    /// <summary>The dialogue that was started last.</summary>
    public int UpdatedCurrentValue;

    protected override void OnCreated()
    {
        CloseButton.Alive()?.Object.Hide();
        FillIn();
    }

    protected override void OnStarted() => CloseButton.Alive()?.OnClick.Add(SkipDialogIntheConversation);

    // Gives every line its key and its voice.
    void FillIn()
    {
        int[] speakers = [.. OrderID.SelectMany(dialogue => dialogue.OrderOfValueToPlay)];
        if (Texts.Length < speakers.Length) Array.Resize(ref Texts, speakers.Length);
        for (int line = 0; line < Texts.Length; line++)
            if (string.IsNullOrEmpty(Texts[line])) Texts[line] = $"{Firsttext}{line}";
        for (int line = AudioManager.AudioClips.Count; line < speakers.Length; line++)
            AudioManager.AudioClips.Add(Stage.Sounds.Load($"voice:{Texts[line]}{VoiceOf(speakers[line])}", Stage.Content.FolderOf(Object.Scene.Name)));
    }

    string VoiceOf(int character) => CharacterVoices.ElementAtOrDefault(character) is { Length: > 0 } voice ? "@" + voice : "";

    IEnumerator Speak(int id, bool inCutscene)
    {
        var dialogue = OrderID[id];
        DialoguePanel.Show();
        for (int k = 0; k < dialogue.OrderOfValueToPlay.Length; k++)
        {
            int speaker = dialogue.OrderOfValueToPlay[k];
            if (k == dialogue.OrderOfValueToPlay.Length - 1) CloseButton.Alive()?.Object.Show();
            CharName.LocalizationKey = CharacterTexts[speaker];
            DisableAllImages();
            CharactersImage[speaker].Show();
            SetText();
            yield return Wait.Seconds(AudioManager.AudioClips[CurrentCount].Length);
            CurrentCount++;
        }
        HidePanel();
        SaveEndingInTheDialogue(UpdatedCurrentValue);
        CloseButton.Alive()?.Object.Hide();
        if (inCutscene) CutsceneContinue();
        dialogue.OnComplete.Raise();
    }

    /// <summary>Ends the dialogue at once.</summary>
    public virtual void SkipDialogIntheConversation()
    {
        CloseButton.Alive()?.Object.Hide();
        CutsceneContinue();
        StopRoutines();
        HidePanel();
        AudioManager.StopPlayingAudio();
        SaveEndingInTheDialogue(UpdatedCurrentValue);
        OrderID[UpdatedCurrentValue].OnComplete.Raise();
    }

    // The speakers may stand beside it.
    void HidePanel()
    {
        DialoguePanel.Hide();
        DisableAllImages();
    }

    /// <summary>Shows and speaks the present line.</summary>
    public void SetText()
    {
        Dialog.LocalizationKey = Texts[CurrentCount];
        PlayAudio();
    }

    public void PlayAudio()
    {
        AudioManager.StopPlayingAudio();
        AudioManager.StartPlayingAudio(CurrentCount);
    }

    public void DisableAllImages()
    {
        foreach (var picture in CharactersImage) picture.Hide();
    }

    public void SaveEndingInTheDialogue(int ID)
    {
        if (OrderID[ID].EndingSave is { } key) BaseLevelManager.AddCustomStringToSaveData(key);
    }

    public override IEnumerable<string> Check()
    {
        foreach (var (number, dialogue) in OrderID.Index())
            foreach (int speaker in dialogue.OrderOfValueToPlay)
                if (speaker < 0 || speaker >= CharacterTexts.Length || speaker >= CharactersImage.Length) yield return $"dialogue {number} has a speaker {speaker} that there is not";
    }

    /// <summary>Ends the level.</summary>
    public virtual void GameEndFunc() => BaseLevelManager.OnLevelCompleted.Raise();
}
