/*
 * Puts one question at a time on the panel and passes the player's answer on. An id is looked up
 * in Questions, and Ask opens the page, notes the question in asked and has UiUpdate draw it. Yes,
 * No and TakeWay run the delegate of that question, which mostly calls back into this class. The
 * other parts of the class compare asked with a question to learn whether it still stands, so it
 * is null while the page is hidden.
 */
using UTF;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Every question and short notice of the shell, on one panel; <see cref="Questions"/> is their table.</summary>
public sealed partial class PopUpPage : ListeningComponent
{
    /// <summary>
    /// Several scenes may each have a page open; the list keeps isPopuP true until the last one is
    /// hidden.
    /// </summary>
    static readonly PerRun<List<PopUpPage>> open = new(() => []);

    public required QuestionPanel Panel;

    /// <summary>The store of the same scene, if it has one.</summary>
    public StorePage? storePage;

    Question? asked;
    /// <summary>
    /// Only the ways open at the last drawing, in the order of the buttons. If the second of four
    /// is closed, index 1 means the third.
    /// </summary>
    Way[] ways = [];

    /// <summary>Some pop-up page is open.</summary>
    public static bool isPopuP => open.Value.Count > 0;

    Furniture Furniture => Get<Furniture>()!;
    bool IsOwnScene => Object.Scene.Name == UtilityData.popSceneName;

    protected override void OnShown()
    {
        open.Value.Add(this);
        UtilityData.popUp = true;
        Listen(Manager.popUpExit, Close);
        Listen(Manager.OnUIUpdate, UiUpdate);
        Listen(Manager.TaskAdsReward, TaskAdsReward);
        Listen(Manager.RewardedIntertitialAdsDoubleEvent, RewardedIntertialAdsTaskClaim);
        // Only the page in the pop-up scene answers these, so a page in another scene doesn't ask
        // the same a second time.
        if (IsOwnScene)
        {
            Listen(Manager.popUpAddtiveGameQuit, LoadGameExit);
            Listen(Manager.popUpAddtiveLevelQuit, LoadLevelExit);
            Listen(Manager.popUpAdditiveRateUs, LoadRateUsPopUp);
        }
        Manager.ClosePausePanels();
    }

    /// <summary>
    /// The page leaves the list before popUp is set from it; in the other order the flag would stay
    /// true after the last page.
    /// </summary>
    protected override void OnHidden()
    {
        open.Value.Remove(this);
        UtilityData.popUp = isPopuP;
        asked = null;
    }

    public void OpenPopUpPage() => Furniture.Open();

    public void ShowPopup(POPUPID panelId)
    {
        if (panelId == POPUPID.REWARDEDINTERITIALADSPOPUP) ShowAdsAfterPopUp();
        else AskOrWarn(Questions.Of(panelId), panelId);
    }

    /// <summary>Closes the page if it asks this.</summary>
    public void ClosePopup(POPUPID panelId)
    {
        // An unknown id gives null, and so does a page that asks nothing; without the first test
        // the two would count as equal.
        if (asked is not null && asked == Questions.Of(panelId)) Close();
    }

    public void CustomShowPopup(PopPageID panelId) => AskOrWarn(Questions.Of(panelId), panelId);

    public void CustomShowGoldPopUp(PopUpPageID popUpPageID)
    {
        if (Questions.Of(popUpPageID) is { } question) Ask(question);
        else Close();
    }

    void AskOrWarn(Question? question, Enum id)
    {
        if (question is not null)
        {
            Ask(question);
            return;
        }
        Log.Warn($"Unhandled POPUPID: {id}");
        if (Object.Shown && asked is null) Close(); // it was opened for this
    }

    /// <summary>
    /// asked is set before UiUpdate, which does nothing without it. Stopping the routines ends the
    /// countdown of an earlier question, and TakeAnswers frees the buttons that PayTask or
    /// LevelQuitYes had locked.
    /// </summary>
    void Ask(Question question)
    {
        OpenPopUpPage();
        StopRoutines();
        asked = question;
        Panel.TakeAnswers(true);
        ShowTaskReward(question == Questions.TaskReward);
        ShowPromotion(question.Promotes);
        UiUpdate();
    }

    /// <summary>Writes the question anew, with the prices of this moment.</summary>
    public void UiUpdate()
    {
        if (asked is null) return;
        // A way without a condition is always offered.
        ways = Array.FindAll(asked.Ways, way => way.IsOpen?.Invoke(this) ?? true);
        Panel.Show(asked, ways, this);
        dontShowAgainForConfirmationHint?.Object.Shown = asked == Questions.Hint;
        dontShowAgainForConfirmationHint?.Ticked = !Game.NeedHintConfirmation;
    }

    // What the panel's buttons do.
    public void Yes() => Answer(asked?.OnYes);
    public void No() => Answer(asked?.OnNo);
    public void TakeWay(int index) => Answer(ways.ElementAtOrDefault(index)?.Go);

    /// <summary>
    /// A question without a delegate for this button, such as a plain notice, just has its
    /// furniture closed.
    /// </summary>
    void Answer(Action<PopUpPage>? answer)
    {
        if (answer is null) Furniture.Close();
        else answer(this);
    }

    public void Close()
    {
        Object.Hide();
        ClosePopUpPage();
        if (IsOwnScene) UnAdditive();
    }

    /// <summary>Tells a level that its puzzles may go on.</summary>
    public void ClosePopUpPage() => Manager.OnPopUpPageClosed.Raise();

    public void UnAdditive() => DataManager.UnloadAdditiveScene(UtilityData.popSceneName);

    /// <summary>
    /// Closes first, so that a listener may ask the next question on this page without having it
    /// closed again.
    /// </summary>
    void CloseAndRaise(SceneEvent answer)
    {
        Close();
        answer.Raise();
    }
}
