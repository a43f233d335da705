using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_403;

/// <summary>A covered dish on the buffet.</summary>
public sealed class MatchNumbers : Component
{
    /// <summary>The number of its pair, from 1.</summary>
    public int currentNumbers;

    public required SceneObject Food, Lid;

    public void ShareValue() => Object.GetInParents<CheckMatch>()!.checkmatchtosolvefun(this);

    internal void Uncover(bool value) => (Food.Shown, Lid.Shown) = (value, !value);
}
