/*
 * Writes down a running try and sets it up again. OnFrame notes the wheel in which a bean comes to
 * lie and has the round kept, and Kept gives the record. GoOnWith uses the record's numbers
 * unchecked, so CanGoOn has to approve them first.
 */
using Zeza.Engine;

namespace Zeza_Common.Zeza_Extra_3;

// What is kept of a try: a bean that is under way goes on from where it lay last.
public sealed partial class Manager
{
    const int InTin = -1;
    const float WinSeen = 1;

    /// <param name="Wheels">For each bean that has left the hopper, the number of its wheel.</param>
    internal sealed record Beans(int[] Wheels, bool[] Filled);

    internal Beans Kept
    {
        get
        {
            // A try that is neither running nor cleared is kept as no beans and empty tins.
            if (!canPlay && !IsCleared) return new([], [.. allBuckets.Select(_ => false)]);
            // A hidden bean lies in its tin. The record ends before the first bean that hasn't
            // reached a wheel: with one in a tin, one in wheel 2 and a third still falling, it is
            // -1, 2.
            var thrown = cannon.Balls.Take(cannon.BallIndex).TakeWhile(bean => !bean.Object.Shown || bean.Wheel is not null);
            return new([.. thrown.Select(bean => bean.Object.Shown ? allWheels.IndexOf(bean.Wheel!) : InTin)], [.. allBuckets.Select(tin => tin.IsFilled)]);
        }
    }

    protected override void OnFrame()
    {
        foreach (var bean in cannon.Balls)
            foreach (var wheel in allWheels)
                if (canPlay && wheel != bean.Wheel && wheel.Holds(bean))
                {
                    // Once noted, the wheel no longer differs, so the round is kept once for an
                    // arrival and not on each frame.
                    bean.Wheel = wheel;
                    mainManager.KeepRound();
                }
    }

    /// <summary>
    /// Each bean in a tin has filled one, so the two counts must agree.
    /// </summary>
    internal bool CanGoOn(Beans beans) => beans.Filled.Length == allBuckets.Count && beans.Wheels.Length <= cannon.Balls.Count
        && beans.Wheels.All(wheel => wheel >= InTin && wheel < allWheels.Count)
        && beans.Wheels.Count(wheel => wheel == InTin) == beans.Filled.Count(filled => filled);

    internal void GoOnWith(Beans beans)
    {
        foreach (var (tin, filled) in allBuckets.Zip(beans.Filled))
            if (filled) tin.Fill();
        // Zip stops at the end of the record, and later beans stay in the hopper.
        foreach (var (bean, wheel) in cannon.Balls.Zip(beans.Wheels))
            if (wheel != InTin) LayIn(allWheels[wheel], bean);
        if (IsCleared) After(WinSeen, Clear);
        else if (beans.Wheels is not []) cannon.GoOn(beans.Wheels.Length);
    }

    void LayIn(Wheel wheel, Ball bean)
    {
        // Counted before this bean gets its wheel, so the first lies at the bottom and the next
        // one Height above.
        int below = cannon.Balls.Count(other => other.Wheel == wheel);
        bean.Throw(wheel.Bottom + Vec.Up * (below * Ball.Height));
        bean.Wheel = wheel;
    }
}
