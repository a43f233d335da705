using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_397;

/// <summary>A find in the sewing chest, or what hides one. Tapped before its turn it jumps, its own shape comes up in the tray, and the one wanted now swells: it follows by itself when its turn has come, and says so.</summary>
sealed class ChestThing : Component, IClickable, IHoverable
{
    const float OpeningSeconds = 0.45f;

    /// <summary>How clear its shape is once the player has come upon it.</summary>
    internal const float Known = 0.5f;

    Tween? stir, jump, swell;

    /// <summary>It can be opened, and shows that to a pointer that comes near.</summary>
    internal bool Opens { get; init; }

    internal required SoundSource Sound { get; init; }

    /// <summary>The search that it belongs to.</summary>
    internal required HiddenGameManager Game { get; init; }

    /// <summary>Its own shape in the tray.</summary>
    internal required SceneObject Shadow { get; init; }

    /// <summary>It was tapped before its turn, and needn't be found again.</summary>
    internal bool IsKnown { get; private set; }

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
        Game.BaseLevelManager.ShowAlphaText("L397_Chest_Noted");
        jump?.Finish();
        swell?.Finish();
        jump = Object.Punch(0.25f, 0.5f);
        swell = WaitsFor.Punch(0.3f, 0.7f);
        IsKnown = true;
        if (!Shadow.Shown) return; // Its group is still to come.
        Shadow.Alpha = MathF.Max(Shadow.Alpha, Known);
        Shadow.Parent!.Alpha = 1;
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
