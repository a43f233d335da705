using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_411;

/// <summary>Seven coins whose profiles look at the sun.</summary>
public sealed class StellRotateManager : TurnToTarget
{
    public StellRotateManager() => (TurnSeconds, EachWaitsAlone) = (0.2f, true);

    protected override bool StaysWhenSkipped => true;
    protected override float EndSeconds => 0.2f;

    // Whoever sees the sun, nods.
    protected override void Turned(Dial dial)
    {
        if (dial.IsRight) dial.Part.Punch(0.1f, 0.4f);
    }
}
