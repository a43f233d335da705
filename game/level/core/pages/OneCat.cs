using Zeza.Engine;

namespace Zeza_Common;

/// <summary>There is only one cat: as soon as she looks out of a page, she isn't seen where she was before.</summary>
public sealed class OneCat : Component
{
    static readonly PerRun<List<OneCat>> places = new(() => []);

    protected override void OnEnabled()
    {
        places.Value.Add(this);
        Settle();
    }

    protected override void OnDisabled()
    {
        places.Value.Remove(this);
        Settle();
    }

    static void Settle()
    {
        foreach (var cat in places.Value) cat.Object.Alpha = cat == places.Value[^1] ? 1 : 0;
    }
}
