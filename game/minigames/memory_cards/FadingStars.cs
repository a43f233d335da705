using Orun_Plix;
using Zeza.Engine;

namespace Zeza_Common.Earn_Coins_P1;

/// <summary>The stars of a level: wrong pairs put them out one after the other, and each takes its share of the pay along.</summary>
public sealed class FadingStars : Component
{
    public required EarnedCoinsPuzzleManager earnedCoinsPuzzleManager;
    public required Manager Game;
    public required List<SceneObject> Lights;

    int shining;

    // Who forgets nothing makes fewer wrong pairs than there are right ones.
    int Earned => Math.Max(1, Lights.Count - Math.Max(0, Game.WrongPairs - 1) / Math.Max(1, Game.Cards.Count / 2));

    public void Pay() =>
        earnedCoinsPuzzleManager.Win((int)MathF.Ceiling(PayTable.OfTags(Game.LevelId) * (float)Earned / Lights.Count));

    protected override void OnFrame()
    {
        if (shining == Earned) return;
        bool fewer = Earned < shining;
        shining = Earned;
        foreach (var (place, light) in Lights.Index()) light.FadeTo(place < shining ? 1 : 0, 0.4f);
        if (fewer) Lights[shining].Parent!.Shake(new Vec(6, 0), 0.6f, swings: 3);
    }
}
