/*
 * Takes a picture of the screen without the objects in hideObjects, writes it to the data folder
 * and shares it with the invitation. AddScreenShot gives Capture the events to log, and a derived
 * class can give others. Capture starts the routine that does the rest, and isProcessing spans the
 * time in which things are hidden.
 */
using System.Collections;
using UTF;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Lets the player pass on a picture of his milestone, with a link that tells who invited.</summary>
public class ChallengeShare : Component
{
    public Button? Share;

    /// <summary>What is no part of the picture.</summary>
    public List<SceneObject> hideObjects = [];

    bool isProcessing;

    protected override void OnStarted() => Share?.OnClick.Add(AddScreenShot);

    public void AddScreenShot() => Capture(() =>
    {
        if (!DataManager.Instance.gameData.IsUserShareThroughLink) UtilityClass.ReferralShareFirstClickLevelComplete();
        UtilityClass.AnalyticsReferralSharedBtnLevelComplete();
    });

    protected void Capture(Action logEvents)
    {
        // Comes before the logging, so a press during a running capture counts neither as an event
        // nor as an invitation.
        if (isProcessing) return;
        logEvents();
        LinkShare.NoteInvitation();
        StartRoutine(CaptureAndShareScreenshot());
    }

    IEnumerator CaptureAndShareScreenshot()
    {
        // Notes only what is shown now, so that things hidden for other reasons don't appear
        // afterwards.
        var hidden = hideObjects.FindAll(thing => thing.Shown);
        byte[] picture;
        bool kept;
        isProcessing = true;
        hidden.ForEach(thing => thing.Hide());
        try
        {
            // The frame has to be drawn without the hidden things before the picture is taken.
            yield return Wait.EndOfFrame;
            picture = Stage.Screen.TakePicture();
            kept = Keep(picture);
            yield return Wait.Seconds(1);
        }
        finally
        {
            // Runs even if taking the picture throws; otherwise the page would stay bare and
            // further presses would be ignored.
            hidden.ForEach(thing => thing.Alive()?.Show());
            isProcessing = false;
        }
        if (kept) Links.Share("Lets Join with us: " + LinkShare.Explain(LinkShare.Invitation), LinkShare.Milestone, picture, result => Log.Info("Share result: " + result));
    }

    bool Keep(byte[] picture)
    {
        string path = Path.Combine(Stage.Options.DataFolder, "quarry_tale.png");
        try
        {
            File.WriteAllBytes(path, picture);
            Log.Info("Screenshot saved successfully at: " + path);
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error("The picture can't be kept: " + e.Message);
            return false;
        }
    }
}
