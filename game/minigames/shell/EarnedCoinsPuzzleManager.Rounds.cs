using System.Text.Json;
using Orun_Plix;
using Zeza.Engine;

namespace Zeza_Common;

// A game keeps its round at each step: who leaves it, or is cut off, goes on where he was.
public sealed partial class EarnedCoinsPuzzleManager
{
    const string RoundMark = "round ";

    static readonly JsonSerializerOptions whole = new() { RespectNullableAnnotations = true, RespectRequiredConstructorParameters = true };

    /// <summary>Keeps the round as it stands, in place of what was kept of it before. A level that is won has none.</summary>
    public void KeepRound<T>(T round) where T : class
    {
        if (Record.customSave.Exists(IsWin)) return;
        Record.customSave.RemoveAll(IsRound);
        AddCustomStringToSaveData(RoundMark + JsonSerializer.Serialize(round));
    }

    /// <summary>The round is over, and the next one begins anew. What happens while the player is on his way home ends none.</summary>
    public void EndRound()
    {
        if (Shell is EarnCoinManager { GoingHome: true }) return;
        if (Record.customSave.RemoveAll(IsRound) > 0) Save();
    }

    /// <summary>The round to go on with, if one was left before its end.</summary>
    /// <param name="makesSense">Whether the game can go on from what was read.</param>
    public T? KeptRound<T>(Predicate<T> makesSense) where T : class
    {
        if (Record.customSave.Find(IsRound) is not { } text) return null;
        try
        {
            if (JsonSerializer.Deserialize<T>(text[RoundMark.Length..], whole) is { } round && makesSense(round)) return round;
        }
        catch (JsonException) { }
        Log.Warn($"The round of {CurrentPuzzleName} makes no sense, so a new one begins");
        return null;
    }

    static bool IsRound(string? custom) => custom?.StartsWith(RoundMark, StringComparison.Ordinal) == true;
}
