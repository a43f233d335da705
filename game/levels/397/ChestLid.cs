using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_397;

/// <summary>What hides a find in the sewing chest. Tapped before its turn it only stirs, and the shape wanted now swells: that is no miss.</summary>
public sealed class ChestLid : Component, IClickable
{
    Tween? nod, swell;

    public required SoundSource Sound;

    /// <summary>The shape in the tray that comes before it; none once it is the lid's turn.</summary>
    internal SceneObject? WaitsFor { get; set; }

    void IClickable.OnClick(PointerEvent e)
    {
        if (WaitsFor is null) return;
        Sound.Play(0);
        nod = Object.Nod(nod);
        swell?.Finish();
        swell = WaitsFor.Punch(0.3f, 0.7f);
    }
}
