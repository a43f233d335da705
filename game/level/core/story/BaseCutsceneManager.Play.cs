namespace Zeza_Common;

// The ways to start a dialogue: alone or in a cut-scene, from the line after the last one, from its own first line, or from a given one.
public partial class BaseCutsceneManager
{
    public virtual void PlayDialog(int ID) => Play(ID, CurrentCount);
    public virtual void PlayDialogInTheCutscene(int ID) => PlayInCutscene(ID, CurrentCount);
    public virtual void PlayDialogueNew(int ID) => Play(ID, CurrentIDFinder(ID));
    public virtual void PlayDialogInTheCutsceneNew(int ID) => PlayInCutscene(ID, CurrentIDFinder(ID));
    public virtual void PlayDialog(int ID, int Changingcurrentcount) => Play(ID, Changingcurrentcount);
    public virtual void PlayDialogInTheCutscene(int ID, int ChangeCurrentCount) => PlayInCutscene(ID, ChangeCurrentCount);

    void Play(int id, int line)
    {
        if (OrderID[id].StartingSave is { } key) BaseLevelManager.AddCustomStringToSaveData(key);
        (UpdatedCurrentValue, CurrentCount) = (id, line);
        StartRoutine(Speak(id, inCutscene: false));
    }

    void PlayInCutscene(int id, int line)
    {
        CheckCurrentCutsceneActive(0);
        (UpdatedCurrentValue, CurrentCount) = (id, line);
        StartRoutine(Speak(id, inCutscene: true));
    }

    /// <summary>The number of a dialogue's first line. One without lines counts to the end of all.</summary>
    public int CurrentIDFinder(int idx)
    {
        var before = OrderID[idx].OrderOfValueToPlay.Length > 0 ? OrderID.Take(idx) : OrderID;
        return before.Sum(dialogue => dialogue.OrderOfValueToPlay.Length);
    }

    /// <summary>Shows the cover of one cut-scene and lets it run.</summary>
    public void TurnonCutsceneBlockCanvas(int ID)
    {
        foreach (var cover in CutsceneBlockCanvas) cover.Hide();
        if (CutsceneBlockCanvas.ElementAtOrDefault(ID) is not { } shown) return;
        shown.Show();
        CutsceneAnimator.ElementAtOrDefault(ID)?.Speed = 1;
    }

    public void CutsceneContinue() => CheckCurrentCutsceneActive(1);

    /// <summary>Lets the cut-scenes that are shown run (1) or stand still (0).</summary>
    public void CheckCurrentCutsceneActive(int ActiveId)
    {
        foreach (var (cover, animator) in CutsceneBlockCanvas.Zip(CutsceneAnimator))
            if (cover.ShownInScene) animator.Speed = ActiveId;
    }
}
