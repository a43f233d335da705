using Zeza.Engine;

namespace Zeza.Common.Zeza_Level_QZ_19_Mini;

/// <summary>Goes back and forth between two points of the wall.</summary>
public sealed class Patrols : Component
{
    bool returns;
    float rest;

    public required SceneObject startPos, endPos;

    /// <summary>In world units a second.</summary>
    public required float patrolSpeed;

    /// <summary>How long it rests at each end.</summary>
    public float delayTime;

    /// <summary>It stays where it is until the climb begins again.</summary>
    public bool IsStopped { get; internal set; }

    internal void Restart()
    {
        IsStopped = false;
        returns = false;
        rest = 0;
    }

    internal void Go(float seconds)
    {
        if (IsStopped || (rest -= seconds) > 0) return;
        var target = (returns ? endPos : startPos).WorldAt;
        Object.WorldAt = Vec.MoveTowards(Object.WorldAt, target, patrolSpeed * seconds);
        if (Object.WorldAt == target)
        {
            returns = !returns;
            rest = delayTime;
        }
    }
}
