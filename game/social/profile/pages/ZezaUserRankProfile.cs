using Zeza.Engine;

namespace Orun_Plix;

/// <summary>What a player has in the ranks besides his face and name: his number, or a cup for the first three.</summary>
public sealed class ZezaUserRankProfile : Component
{
    const float OwnScale = 1.05f;

    public Label? ProfileRankText;
    public List<SceneObject> Cups = [];

    /// <summary>The ticket of the player himself.</summary>
    public SceneObject? Own;

    public void Show(int rank, bool own)
    {
        foreach (var (index, cup) in Cups.Index()) cup.Shown = index + 1 == rank;
        ProfileRankText?.Text = Cups.Exists(cup => cup.Shown) ? "" : $"#{rank}";
        Own?.Shown = own;
        Object.Scale = Vec.One * (own ? OwnScale : 1);
    }
}
