using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_403;

/// <summary>What a gate does to the number of apples.</summary>
public enum GateKind { Sum, Multiple, Minus }

/// <summary>A gate of the apple chute; it fires once in each run.</summary>
public sealed class L8QivPuzzTrigger : Component, ITriggered
{
    static readonly Colour Green = new(0.56f, 0.76f, 0.62f), Red = new(0.8f, 0.4f, 0.42f);

    public GateKind Kind;

    /// <summary>What is added, the factor, or below 0 what is taken.</summary>
    public int setVal;

    public required Picture spRender;
    public SceneEvent OnFired = new();

    public bool IsArmed { get; private set; }

    internal L8QivPuzzManager Chute = null!;

    internal void Arm() => (IsArmed, spRender.Colour) = (true, Green);

    void ITriggered.OnTriggerEnter(Collider other)
    {
        if (Kind == GateKind.Minus && Fires(other)) Chute.Keep(Chute.objCount + setVal);
    }

    void ITriggered.OnTriggerLeave(Collider other, bool hidden)
    {
        if (Kind == GateKind.Minus || hidden || !Fires(other)) return;
        Chute.IncreaseCount(Kind == GateKind.Sum ? Chute.objCount + setVal : Chute.objCount * setVal, other.Object);
    }

    bool Fires(Collider other)
    {
        if (!IsArmed || !Chute.IsApple(other.Object)) return false;
        (IsArmed, spRender.Colour) = (false, Red);
        OnFired.Raise();
        return true;
    }

    public override IEnumerable<string> Check() =>
        (Kind == GateKind.Minus ? setVal < 0 : setVal > 0) ? [] : [$"a gate of the kind {Kind} can't work with {setVal}"];
}
