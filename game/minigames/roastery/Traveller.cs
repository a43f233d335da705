using System.Collections;
using Zeza.Engine;

namespace Zeza_Common.Zeza_Extra_3;

/// <summary>Moves a wheel or a tin aside and back, without end.</summary>
public sealed class Traveller : Component
{
    const float Arrived = 0.01f, RestSeconds = 0.5f;

    /// <summary>How far, in canvas units; 0 if it stands still.</summary>
    public float Travel;

    /// <summary>World units a second; for one that glides, the share of the remaining way.</summary>
    public float movingSpeed;

    /// <summary>Slows down towards each end, and rests only at home.</summary>
    public bool Glides;

    /// <summary>What it rolls on, shown if it moves.</summary>
    public required SceneObject Castors;

    protected override void OnStarted()
    {
        Castors.Shown = Travel != 0;
        if (Travel != 0) StartRoutine(ToAndFro(Object.WorldAt, Object.WorldAt + Vec.Right * Travel / SceneObject.CanvasUnitsInWorld));
    }

    IEnumerator ToAndFro(Vec startPos, Vec endPos)
    {
        for (var goal = endPos; ; goal = goal == endPos ? startPos : endPos)
        {
            while (Vec.Distance(Object.WorldAt, goal) is > Arrived and var left)
            {
                Object.WorldAt = Vec.MoveTowards(Object.WorldAt, goal, movingSpeed * Stage.Time.Delta * (Glides ? left : 1));
                yield return Wait.Frame;
            }
            Object.WorldAt = goal;
            if (!Glides || goal == startPos) yield return Wait.Seconds(RestSeconds);
        }
    }
}
