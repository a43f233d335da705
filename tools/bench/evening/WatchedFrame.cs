using System.Globalization;

namespace Zeza.Tools;

/// <summary>A frame that took too long, and where its time went.</summary>
/// <param name="Time">All of it, in milliseconds.</param>
/// <param name="Drawing">The share that was spent on its picture.</param>
/// <param name="Efforts">What the engine tells of its work, and the milliseconds it took.</param>
internal sealed record WatchedFrame(double At, string Where, double Time, double Drawing, Costs Costs, IReadOnlyList<(string What, double Time)> Efforts)
{
    const int MostEfforts = 6;

    public override string ToString()
    {
        var efforts = Efforts.GroupBy(effort => effort.What).Select(same => (What: same.Key, Times: same.Count(), Time: same.Sum(effort => effort.Time)))
            .OrderByDescending(effort => effort.Time).Select(effort => Written($"{effort.What}{(effort.Times > 1 ? $" x {effort.Times}" : "")} {effort.Time:0.0}")).ToList();
        if (efforts.Count > MostEfforts) efforts = [.. efforts.Take(MostEfforts), $"and {efforts.Count - MostEfforts} more"];
        return Written($"{Time,5:0.0} ms at {At:0.0} s, {Where}: drawing {Drawing:0.0}, processor {Costs.Processor:0.0} of {Costs.All:0.0}, collecting {Costs.Collecting:0.0}, compiling {
            Costs.Compiling:0.0}, {Costs.Garbage / 1024} KB") + string.Concat(efforts.Select(effort => $"\n          {effort}"));
    }

    static string Written(FormattableString text) => text.ToString(CultureInfo.InvariantCulture);
}
