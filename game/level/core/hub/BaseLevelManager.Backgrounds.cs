using System.Collections;
using Zeza.Engine;

namespace Zeza_Common;

// One background is shown at a time; it grows a little while a close-up lies over it.
public partial class BaseLevelManager
{
    const float CoverSeconds = 0.5f, GrowSeconds = 0.25f, Grown = 1.2f;

    Tween? growing;

    public void ChangeToBG(int index) => ChangeToBG(index, true);

    /// <summary>Closes what is open and shows another background, at once or behind a short cover.</summary>
    public void ChangeToBG(int index, bool useEffect)
    {
        if (index < 0 || index >= BGs.Count || index >= ZoomShots.Count) return;
        LookElsewhere();
        if (IsInZoomShot) ZoomShotManager.CloseAllZoomShots(false);
        if (IsInInnerPanel) InnerPanelManager.CloseCurrentInnerPanel(false);
        if (!useEffect)
        {
            ActivateBG(index);
            return;
        }
        ZezaAudioManager.Instance?.PlayWalkSound();
        StartRoutine(ShowChangeBGEffect(index));
    }

    public IEnumerator ShowChangeBGEffect(int index)
    {
        SetFullScreenCanvasState(true);
        Stage.Images.MakeReady(BGs[index]);
        yield return Wait.Seconds(CoverSeconds);
        SetFullScreenCanvasState(false);
        ActivateBG(index);
        NoteDeed();
    }

    public void ActivateBG(int index)
    {
        if (BGs.Count == 0 || ZoomShots.Count == 0) return;
        foreach (var thing in BGs.Concat(ZoomShots)) thing.Hide();
        if (!HasBGPinchZoom) ScaleBG(1, 0); // The next to grow is another one.
        CurrentBGIndex = index;
        BGs[index].Show();
        ZoomShots[index].Show();
        SaveManager.LevelData.currentBGIndex = index;
        Save();
        RevertZezaScrollRectScale();
    }

    public void OnZoomShotOpening() => ScaleBG(Grown, GrowSeconds);
    public void OnZoomShotClosing() => ScaleBG(1, GrowSeconds);
    public void OnZoomShotOpenNow() => ScaleBG(Grown, 0);
    public void OnZoomShotCloseNow() => ScaleBG(1, 0);

    // A movement under way gives way to the next one, or it would have the last word.
    void ScaleBG(float scale, float seconds)
    {
        if (BGs.Count == 0) return;
        growing?.Kill();
        SetIsInZoomShotProcess(seconds > 0);
        if (seconds > 0) growing = BGs[CurrentBGIndex].ScaleTo(scale, seconds).Then(() => SetIsInZoomShotProcess(false));
        else BGs[CurrentBGIndex].Scale = new Vec(scale, scale);
    }

    // Zooming by hand takes the pointer of a hint away.
    public void SetUpZezaScrollRect() => ZezaScrollRects.ForEach(view => view.OnPinchZoom.Add(HideHintObject));
    public void RemoveZezaScrollRect() => ZezaScrollRects.ForEach(view => view.OnPinchZoom.Remove(HideHintObject));

    /// <summary>Undoes what the player zoomed by hand.</summary>
    public void RevertZezaScrollRectScale()
    {
        if (HasBGPinchZoom) ZezaScrollRects.ForEach(view => view.RevertPinchZoom());
    }
}
