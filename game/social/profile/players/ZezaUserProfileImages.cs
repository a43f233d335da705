using Zeza.Engine;

namespace Orun_Plix;

/// <summary>The faces that players choose from, by the number that is stored.</summary>
public static class ZezaUserProfileImages
{
    public const int Count = 12;

    /// <summary>A number that this game has no face for gives the first.</summary>
    public static Image GetUserProfileImages(int userImageIndex) =>
        Pieces.Load($"avatars.svg#avatar-{(userImageIndex is >= 0 and < Count ? userImageIndex : 0)}");
}
