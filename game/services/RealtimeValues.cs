using System.Globalization;
using UTF;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>The realtime database: numbers that many devices add to while their owner takes them.</summary>
/// <remarks>Every operation throws an HttpRequestException when the database can't be reached.</remarks>
public static class RealtimeValues
{
    /// <summary>Adds to a number in one step, and gives the sum. A missing one counts as 0.</summary>
    /// <param name="giver">Who names himself counts once, and so may ask again when the answer was lost.</param>
    public static Task<long> Add(string path, int amount, string giver = "") =>
        Change(path, string.Create(CultureInfo.InvariantCulture, $"?add={amount}&once={Uri.EscapeDataString(giver)}"));

    /// <summary>Takes a number above 0 and removes the node that holds it in one step; gives 0 when there is none.</summary>
    /// <param name="claim">A new name for each taking. Asked again with the same, it gives the same: the first answer may have been lost.</param>
    public static Task<long> Take(string path, string claim) => Change(path, "?take=" + claim);

    static Task<long> Change(string path, string change) =>
        WebRequest.PostText($"{Settings.Current.Server}realtime/{path}{change}", "").Answer<long>();
}
