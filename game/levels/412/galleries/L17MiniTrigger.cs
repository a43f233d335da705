using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_412.MiniGame;

/// <summary>Something that lies at a place of the galleries and acts when the player gets there. Whatever has acted is gone until the gallery begins anew.</summary>
public sealed class L17MiniTrigger : Component
{
    public int Place;
    public bool isBomb, isKey, isLever, isSmoke;

    /// <summary>The places whose sides a key opens.</summary>
    public List<int> unBlockList = [];

    /// <summary>What is no longer there when it has acted: the grating of a key, the smoke of a lever.</summary>
    public List<SceneObject> Clears = [];

    public bool IsDeadly => isBomb || isSmoke;
}
