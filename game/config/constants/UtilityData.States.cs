namespace UTF;

/// <summary>The constants of the whole game, and the few values that its pages share while it runs.</summary>
public static partial class UtilityData
{
    // The states of a level
    public const int UNLOCK_STATE = 1;
    public const int LOCK_STATE = 2;
    public const int COMPLETED_STATE = 3; // also the mark of a completed level
    public const int CURRENTLY_PLAYING_STATE = 4;
    public const int RESUME_STATE = 5;

    // What the loading page loads
    public const int LOADPUZZLEID = 1;
    public const int LOADLEVELONLINEID = 2;
    public const int LOADLEVELOFFLINEID = 3;
    public const int LOADEARNEDCOINSCUSTOMGAME = 4;
}
