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
        wish?.Stop();
        wish = BaseLevelManager.StartRoutine(DoInTime(e.Touch, e.At));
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

    /// <summary>A whole pull came too early: nobody remembers where it led.</summary>
    internal void Dropped(PointerEvent e)
    {
        wish?.Stop();
        AskForAMoment(e.PressedAt);
    }

    void AskForAMoment(Vec at)
    {
        Object.Hide();
        Object.CanvasAt = at;
        Object.Show();
    }

    IEnumerator DoInTime(int touch, Vec at)
    {
        var tap = new TapMeaning(BaseLevelManager, Under(at));
        for (int free = 0; free < FreeFrames; free = BaseLevelManager.IsFree ? free + 1 : 0)
        {
            yield return Wait.Frame;
            if (Stage.Pointer.WentDown || tap.Age > Patience) yield break; // Another tap has overtaken it, or it is forgotten.
        }
        if (!tap.Holds(Stage.Pointer.Under(at))) yield break;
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
