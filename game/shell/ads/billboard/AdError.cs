/*
 * Pairs a code with a message for the log and for callers: Connection and Spoiled carry an
 * exception's text, the others are shared instances.
 */
namespace Orun_Plix;

/// <summary>Why an ad didn't load or wasn't shown.</summary>
public sealed record AdError(int Code, string Message)
{
    public static AdError Connection(string message) => new(0, message);
    public static AdError Spoiled(string message) => new(1, message);
    public static readonly AdError NoFill = new(2, "No fill");
    public static readonly AdError UsedUp = new(3, "The ad was shown or destroyed before.");
    /// <summary>
    /// Ad.Show returns this before it uses the ad up, so the same ad can be shown later.
    /// </summary>
    public static readonly AdError Busy = new(4, "Another ad is on the screen.");
    public static readonly AdError Late = new(5, "Ad not loaded in time.");
    public static readonly AdError Unwanted = new(6, "Nobody waits for the ad any more.");

    public override string ToString() => $"Error: {Message}, Code: {Code}";
}
