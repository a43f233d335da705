using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_397;

/// <summary>A find in the sewing chest, or what hides one. Tapped before its turn it jumps, and the shape of the one that is wanted now swells in the tray.</summary>
sealed class ChestThing : Component, IClickable, IHoverable
{
    const float OpeningSeconds = 0.45f;

    Tween? stir, jump, swell;

    /// <summary>It can be opened, and shows that to a pointer that comes near.</summary>
    internal bool Opens { get; init; }

    internal required SoundSource Sound { get; init; }

    /// <summary>The shape in the tray that comes before it; none once it is the thing's turn.</summary>
    internal SceneObject? WaitsFor { get; set; }

    /// <summary>What keeps it shut: a tap on the thing undoes that.</summary>
    internal Button? HeldBy { get; set; }

    void IHoverable.OnEnter(PointerEvent e)
    {
        if (Opens) Stir();
    }

    void IClickable.OnClick(PointerEvent e)
    {
        HeldBy?.Click();
        if (WaitsFor is null || HeldBy is not null) return;
        Sound.Play(0);
        jump?.Finish();
        swell?.Finish();
        jump = Object.Punch(0.25f, 0.5f);
        swell = WaitsFor.Punch(0.3f, 0.7f);
    }

    internal void Stir()
    {
        if (stir is null or { Done: true }) stir = Object.ShakeTurn(4, 0.7f, swings: 3);
    }

    /// <summary>Swings away from what it hid, which can be taken at once.</summary>
    internal void Open(Vec way, Action then)
    {
        stir?.Finish();
        Object.Add<Group>().TakesHits = false;
        Object.MoveLocalTo(Object.At + way, OpeningSeconds);
        Object.FadeTo(0, OpeningSeconds).Then(then);
    }
}
