namespace Orun_Plix;

/// <summary>Why something could not be brought or opened, as the player is told it.</summary>
public enum LoadFailure { None, Offline, NoAnswer, Damaged, DiskFull, Held }
