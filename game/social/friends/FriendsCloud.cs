using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>What challenges, chat and gifts do alike when the cloud doesn't answer, and how they avoid paying twice.</summary>
public static class FriendsCloud
{
    // Whatever is still in the cloud is deleted at the next start, so that only the latest can come back.
    const int MostSettled = 200;

    static readonly PerRun<SceneEvent> onSettled = new(() => new());

    /// <summary>One document less waits for the player.</summary>
    public static SceneEvent OnSettled => onSettled.Value;

    static List<string> Settled => DataManager.Instance.gameData.SettledWithFriends;

    /// <summary>Whether a write has come through; the log is told why not.</summary>
    public static async Task<bool> Write(Task write, string fault)
    {
        try
        {
            await write;
            return true;
        }
        catch (HttpRequestException e)
        {
            Log.Error(fault + e.Message);
            return false;
        }
    }

    /// <summary>What a read has brought; none when it failed.</summary>
    public static async Task<T?> Read<T>(Task<T> read, string fault) where T : class => await Write(read, fault) ? await read : null;

    /// <summary>Tells the player that what he did has not come through.</summary>
    public static void TellFailure()
    {
        PageSounds.Play("error");
        DereDevuvaraDuziruz.Instance?.SendCustomInGameNotification(LocalizationManager.Localize("Social_Failed"), heard: false);
    }

    /// <summary>Notes once that a document is paid for, which counts even if the cloud keeps it.</summary>
    /// <param name="id">
    /// Of a gift that the player has taken, of a wish that he has granted, of a challenge that is over for him;
    /// with "/given" behind it, of a gift that he has paid for; with "/lost", of a challenge whose defeat has been counted.
    /// </param>
    /// <remarks>Saving only marks the record, which is written at the frame's end: a payment that follows in the same frame is in the same save.</remarks>
    public static void Settle(string id)
    {
        if (IsSettled(id)) return;
        Settled.Add(id);
        if (Settled.Count > MostSettled) Settled.RemoveAt(0);
        DataManager.Instance.SaveGameData();
        OnSettled.Raise();
    }

    public static bool IsSettled(string id) => Settled.Contains(id);
}
