/*
 * Keeps the close-ups of a level in a list, with their frame, the timing of their animation, the
 * one that is open and four events about opening and closing. The lookups search that list afresh
 * on each call and change nothing. OpenedZoomShot is a plain property: setting it moves no picture
 * and raises no event. NewZoomShotManager derives from this class and adds a stack of close-ups to
 * the same state.
 */
using Zeza.Engine;

namespace Zeza_Common;

/// <summary>The close-ups of a level: opens and closes them, and counts what is left to collect in each.</summary>
public class ZoomShotManager : Component
{
    public BaseLevelManager BaseLevelManager = null!;
    /// <summary>
    /// In an expression the name means this list, in the place of a type the class of its elements;
    /// the lookups below rely on the first.
    /// </summary>
    public List<ZoomShots> ZoomShots = [];
    public ZoomShotFramePanel ZoomShotFramePanel = new();

    /// <summary>Sounds of opening (0) and closing (1), for scenes without a <see cref="ZezaAudioManager"/>.</summary>
    public AudioManager? ZoomShotAudioManager;

    public float ZoomShotAnimationDuration { get; set; } = 0.4f;
    public bool CanPlayOpenCloseAnimation { get; set; } = true;
    /// <summary>
    /// This curve starts and ends slowly and is fastest halfway.
    /// </summary>
    public Ease ZoomShotAnimationType { get; set; } = Ease.InOutSine;

    /// <summary>The close-up that is open, or none.</summary>
    public ZoomShots? OpenedZoomShot { get; set; }

    /// <summary>One begins to open.</summary>
    public SceneEvent OnZoomShotOpening = new();

    /// <summary>One begins to close.</summary>
    public SceneEvent OnZoomShotClosing = new();

    /// <summary>One was opened at once.</summary>
    public SceneEvent OnZoomShotOpenNew = new();

    /// <summary>One was closed at once.</summary>
    public SceneEvent OnZoomShotCloseNow = new();

    public void SetUpZoomShotManager() => throw new NotImplementedException();
    public void LoadZoomShotSaveData() => throw new NotImplementedException();
    /// <summary>
    /// Gives the first match in list order, or null, so callers must allow for an id that no
    /// close-up has. An id that was never set is -1, as is an unset NextID; looking up -1 can
    /// therefore return a close-up without an id.
    /// </summary>
    public ZoomShots? FindZoomShot(int uniqueID) => ZoomShots.Find(shot => shot.UniqueID == uniqueID);
    /// <summary>
    /// The match is exact and case-sensitive, and a later close-up of the same name is never
    /// reached.
    /// </summary>
    public ZoomShots? FindZoomShot(string zoomShotName) => ZoomShots.Find(shot => shot.Name == zoomShotName);

    public virtual void OnZoomShotButtonClicked(ZoomShots zoomShot) => throw new NotImplementedException();
    public virtual void CloseOpenedZoomShot() => throw new NotImplementedException();
    public virtual void OpenNewZoomShot(int zoomShotUniqueID) => throw new NotImplementedException();
    /// <summary>
    /// The type of the second argument picks the overload: 2 or 0.5f is a delay, true or false the
    /// choice of animation.
    /// </summary>
    public virtual void OpenNewZoomShot(int zoomShotUniqueID, float delayTime) => throw new NotImplementedException();
    public virtual void OpenNewZoomShot(int zoomShotUniqueID, bool CanPlayAnim) => throw new NotImplementedException();
    public virtual void OpenNewZoomShot(int zoomShotUniqueID, float delayTime, bool CanPlayAnim) => throw new NotImplementedException();
    public virtual void CloseAllZoomShots() => throw new NotImplementedException();
    /// <summary>
    /// A lone number is a delay here too, not an id: CloseAllZoomShots(2) lands in this overload.
    /// </summary>
    public virtual void CloseAllZoomShots(float delayTime) => throw new NotImplementedException();
    public virtual void CloseAllZoomShots(bool CanPlayAnim) => throw new NotImplementedException();
    public virtual void CloseAllZoomShots(float delayTime, bool CanPlayAnim) => throw new NotImplementedException();
    public virtual void AddNewZoomShot(int zoomShotUniqueID) => throw new NotImplementedException();
    public virtual void AddNewZoomShot(int zoomShotUniqueID, float delayTime) => throw new NotImplementedException();
    public virtual void AddNewZoomShot(int zoomShotUniqueID, bool CanPlayAnim) => throw new NotImplementedException();
    public virtual void AddNewZoomShot(int zoomShotUniqueID, float delayTime, bool CanPlayAnim) => throw new NotImplementedException();

    /// <summary>
    /// Not virtual, like its overloads: a derived class that declares the same signature only hides
    /// it, and a call through this type still comes here.
    /// </summary>
    public void CloseCurrentZoomShot() => throw new NotImplementedException();
    public void CloseCurrentZoomShot(float delayTime) => throw new NotImplementedException();
    public void CloseCurrentZoomShot(bool CanPlayAnim) => throw new NotImplementedException();
    public void CloseCurrentZoomShot(float delayTime, bool CanPlayAnim) => throw new NotImplementedException();

    public void AddClickToZoomShot(int zoomShotUniqueID) => throw new NotImplementedException();
    public void RemoveClickToZoomShot(int zoomShotUniqueID) => throw new NotImplementedException();
    public void OnZoomShotProcessed(int zoomShotUniqueID, bool CallOnNext) => throw new NotImplementedException();
    public void OnZoomShotCompleted(int zoomShotUniqueID) => throw new NotImplementedException();
    public void OnZoomShotCloseButtonClicked() => throw new NotImplementedException();
}
