namespace Zeza_Common.VoviDidud;

/// <summary>What the numbers in a level's cells make. Up to <see cref="LastTemplate"/>, a code is its template's place in the list.</summary>
public static class Codes
{
    public const int Empty = 0, Shelf = -1, FullChute = 5, Sack = 8, Stove = 9, Cardboard = 10, Jack = 11, Clock = 12, Flypaper = 13;
    public const int FlapToRight = 14, FlapToLeft = 15, Chute = 16, DoubleChute = 17, TubeIn = 18, TubeOut = 19, Magnet = 20, Switch = 21;
    public const int LanternRight = 22, LanternLeft = 23, LanternUp = 24, LanternDown = 25, LastTemplate = LanternDown;

    /// <summary>Pairs count up from these; a tube's outlet and a switch have their partner's code with a minus.</summary>
    public const int FirstTube = 100, FirstMagnet = 200;

    public static readonly int[] Parcels = [1, 2, 3, 4, 6, 7];

    public static bool IsParcel(int code) => code is >= 1 and <= 7 and not FullChute;
    public static bool IsPaired(int code) => code is >= FirstTube or <= -FirstTube;

    public static int TemplateOf(int code) => code switch
    {
        >= FirstMagnet => Magnet,
        >= FirstTube => TubeIn,
        <= -FirstMagnet => Switch,
        <= -FirstTube => TubeOut,
        < 0 => 0,
        _ => code,
    };
}
