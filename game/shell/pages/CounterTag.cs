using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Tells under the pointer what a counter counts and what that is good for; those of keys and silver keys tell it by themselves when the first ones come.</summary>
public sealed class CounterTag : SlipTag
{
    const string KeysAreKnown = "KeysAreKnown";

    public Currency Of { get; set { field = value; LocalizationKey = $"Purse_{value}"; } }

    /// <summary>Gives a counter its tag; each has one.</summary>
    public static void Hang(SceneObject counter, Currency of)
    {
        if (counter.Get<CounterTag>() is null) counter.Add<CounterTag>().Of = of;
    }

    /// <summary>Something comes to this counter.</summary>
    public override void Introduce()
    {
        if (Of == Currency.Key) TellOnce(KeysAreKnown);
        else if (Of == Currency.SilverKey) base.Introduce();
    }
}
