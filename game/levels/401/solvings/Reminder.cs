using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_401;

/// <summary>A clue from another room that is pinned beside its puzzle only for who has tried for a while without it.</summary>
public sealed class Reminder : Component
{
    int tries;

    /// <summary>How many moves are made without it.</summary>
    public int Moves;

    protected override void OnCreated() => Pin(false);

    public void Tried() => Pin(++tries >= Moves);

    // What else is pinned to it stays.
    void Pin(bool value)
    {
        Get<Picture>()!.On = value;
        Get<OnClickShowText>()!.On = value;
    }
}
