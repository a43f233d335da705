namespace Orun_Plix;

/// <summary>Keeps a copy of the player's records with the games service.</summary>
public static class GooglePlaySaveManager
{
    /// <summary>Brings the player's records and their copy together; nothing happens while he isn't signed in.</summary>
    public static void SaveGame()
    {
        // There is no sign-in yet.
    }
}
