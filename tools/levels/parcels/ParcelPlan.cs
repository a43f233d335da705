/*
 * Lists what each level must hold and how many moves it must take. ParcelsMaker picks a plan by
 * level number, counted from 1, carves a room of its size and puts in what Contents yields, in
 * that order: things that are not loose, then loose ones, then parcels. A paired thing yields two
 * codes, one the negative of the other.
 */
using Room = Zeza_Common.VoviDidud.Rules.Room;
using static Zeza_Common.VoviDidud.Codes;

namespace Zeza.Tools.Parcels;

/// <summary>What a level is to be.</summary>
/// <param name="Kinds">A digit for each kind of parcel: how many of it there are.</param>
/// <param name="Things">Each of them must matter for the way to win.</param>
internal sealed record ParcelPlan(int Width, int Height, int Moves, string Kinds, params int[] Things)
{
    const int Tube = FirstTube, Pull = FirstMagnet;

    /// <summary>
    /// The place in this list is the level's number, which also sets its file name, its dice and
    /// its stamps, so a plan put in the middle changes all levels after it. The numbers are width,
    /// height and moves. Level 15, with "311" and two things, gets three, one and one parcels of
    /// the kinds at 2, 3 and 4 in Parcels, as (15 - 1 + kind) % 6 says, and has to take 9 moves
    /// with both things needed.
    /// </summary>
    public static readonly ParcelPlan[] All =
    [
        new(4, 3, 2, "2"), new(5, 3, 3, "22"), new(5, 4, 4, "32"), new(6, 4, 5, "222"),
        new(6, 4, 5, "22", Stove), new(6, 4, 6, "22", Sack), new(6, 5, 6, "32", Stove), new(6, 5, 7, "22", Sack, Stove),
        new(6, 5, 7, "22", Cardboard), new(6, 5, 7, "22", Flypaper, FlapToRight), new(7, 5, 8, "32", Cardboard, Stove),
        new(6, 5, 8, "21", Jack, Clock), new(7, 5, 8, "32", Flypaper, Jack),
        new(6, 5, 9, "221", Chute), new(7, 5, 9, "311", DoubleChute, Stove), new(7, 6, 9, "222", Cardboard, FlapToLeft),
        new(7, 5, 10, "22", Tube), new(7, 6, 10, "32", Tube, Stove), new(7, 6, 10, "221", Jack, Clock), new(7, 6, 11, "221", Tube, Chute),
        new(7, 6, 11, "22", Pull), new(7, 6, 11, "32", Pull, Sack), new(8, 6, 12, "33", Cardboard, Flypaper),
        new(7, 6, 12, "222", Pull, Stove), new(8, 6, 12, "321", Chute, FlapToRight), new(8, 6, 13, "32", Tube, Cardboard),
        new(8, 7, 13, "222", Jack, Clock, Stove), new(8, 6, 13, "22", Pull, Tube), new(8, 7, 14, "331", DoubleChute, Cardboard),
        new(8, 7, 14, "322", Flypaper, Stove), new(8, 7, 14, "32", Tube, FlapToLeft, Sack), new(8, 7, 15, "221", Pull, Chute),
        new(8, 6, 15, "222", LanternRight), new(8, 7, 15, "32", LanternDown, Sack), new(8, 7, 16, "222", LanternLeft, Stove),
        new(9, 7, 16, "321", Jack, Clock, Cardboard), new(8, 7, 16, "32", LanternUp, Tube), new(9, 7, 17, "222", Pull, Flypaper),
        new(9, 8, 17, "321", Chute, Cardboard, Stove), new(9, 7, 17, "33", LanternRight, FlapToLeft), new(9, 8, 18, "221", Tube, Jack, Clock),
        new(9, 8, 18, "222", Pull, Cardboard), new(9, 8, 18, "2211", DoubleChute, LanternDown), new(9, 8, 19, "32", Tube, Flypaper, Stove),
        new(10, 8, 19, "322", Cardboard, FlapToRight, Stove), new(9, 8, 19, "222", Pull, LanternLeft), new(10, 8, 20, "321", Jack, Clock, Flypaper),
        new(10, 8, 20, "221", Tube, Chute, LanternRight), new(10, 8, 20, "2222", Cardboard, Stove), new(10, 8, 21, "32", Pull, Tube, Stove),
    ];

    /// <summary>The codes of all that is put into the room; which stamps it gets goes round with the level's number.</summary>
    public IEnumerable<int> Contents(int number) =>
        Things.SelectMany(code => IsPaired(code) ? [code, -code] : new[] { code }).OrderBy(Room.IsLoose)
            .Concat(Kinds.SelectMany((count, kind) => Enumerable.Repeat(Zeza_Common.VoviDidud.Codes.Parcels[(number - 1 + kind) % 6], count - '0')));
}
