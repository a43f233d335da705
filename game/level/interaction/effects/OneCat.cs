using Zeza.Engine;

namespace Zeza_Common;

/// <summary>There is only one cat: as soon as she looks out of a page, she isn't seen on those below it.</summary>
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

    // Not on the page that opened last: the kiosk opens below the wheel, whose pointer is her paw.
    static void Settle()
    {
        var seen = places.Value.Aggregate(default(OneCat), (front, cat) => front?.Object.IsInFrontOf(cat.Object) == true ? front : cat);
        foreach (var cat in places.Value) cat.Object.Alpha = cat == seen ? 1 : 0;
    }
}
