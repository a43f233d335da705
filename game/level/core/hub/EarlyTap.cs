using System.Collections;
using Zeza.Engine;

namespace Zeza_Common;

/// <summary>The clock that asks for a moment where the player acts too early. His last tap is done as soon as he can act again, if what he meant is still there.</summary>
public sealed class EarlyTap : LevelPart
{
    // One thing often follows the other, with a breath between them.
    const int FreeFrames = 3;

    // After this long he has other things in mind.
    const float Patience = 5;

    Routine? wish;
    bool isEcho;

    /// <summary>Went down too early. What is held until the player can act again goes down then, so that a pull can begin early, too.</summary>
    internal void Begin(PointerEvent e)
    {
        isEcho = Stage.Pointer.IsDoublePress;
        if (isEcho) return;
        var tap = new TapMeaning(BaseLevelManager, Under(e.At));
        Wish(() => Do(tap, e.Touch, e.At));
    }

    /// <summary>Whether there is nothing to tap at a place, also later.</summary>
    internal bool MeansNothing(Vec at) => TapMeaning.Answering(Under(at)) is null;

    /// <summary>A whole tap came too early. A thing beside the one that flies to the bar is taken next.</summary>
    internal void Tapped(PointerEvent e)
    {
        if (isEcho) return;
        if (Under(e.At) is { } thing && BaseLevelManager.InventoryObjectManager.TakeNext(thing)) wish?.Stop();
        else AskForAMoment(e.At);
    }

    /// <summary>A whole pull came too early. Unless it was for a thing that the player carries, nobody remembers where it led.</summary>
    internal void Dropped(PointerEvent e)
    {
        wish?.Stop();
        if (Under(e.PressedAt)?.GetInParents<IUsable>() is Component carried) LetGo(carried.Object, e.At);
        AskForAMoment(e.PressedAt);
    }

    /// <summary>A thing that the player carries was let go too early: it is there as soon as he can act again.</summary>
    internal void LetGo(SceneObject carried, Vec at)
    {
        var seen = BaseLevelManager.View;
        Wish(() =>
        {
            // The bar may have closed up meanwhile.
            if (carried.ShownInScene && BaseLevelManager.View == seen) Stage.Pointer.DragLate(carried.CanvasAt, at);
        });
    }

    void AskForAMoment(Vec at)
    {
        Object.Hide();
        Object.CanvasAt = at;
        Object.Show();
    }

    void Wish(Action deed)
    {
        wish?.Stop();
        wish = BaseLevelManager.StartRoutine(InTime(deed));
    }

    IEnumerator InTime(Action deed)
    {
        double since = Stage.Time.Now;
        for (int free = 0; free < FreeFrames; free = BaseLevelManager.IsFree ? free + 1 : 0)
        {
            yield return Wait.Frame;
            if (Stage.Pointer.WentDown || Stage.Time.Now - since > Patience) yield break; // Another tap has overtaken it, or it is forgotten.
        }
        deed();
    }

    void Do(TapMeaning tap, int touch, Vec at)
    {
        if (!tap.Holds(Stage.Pointer.Under(at))) return;
        if (Stage.Pointer.IsDown(touch)) Stage.Pointer.PressAnew(touch);
        else Stage.Pointer.TapLate(at);
    }

    // A view on its way out is no longer what the player looks at.
    SceneObject? Under(Vec at) => Stage.Pointer.Under(at,
    [
        .. Stage.Find.All<BusyCover>().Select(cover => cover.Object),
        .. BaseLevelManager.ZoomShotManager.Departing, .. BaseLevelManager.InnerPanelManager.Departing,
    ]);
}
