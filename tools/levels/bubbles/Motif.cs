/*
 * Holds the pictures as text and turns them into balls. Balls centres each row by its full length,
 * dots included, in steps of two: a row of three lies at -2, 0, 2 and the next, of four, at -3,
 * -1, 1, 3. Mobile then mirrors and shifts them and hangs them by the top row, which therefore
 * needs at least one ball. It sets the parity of the whole picture by its first ball, so a row
 * whose length breaks the turn of odd and even would land between the cells.
 */
using Zeza.Engine;
using Zeza_Common.Bubbles;

namespace Zeza.Tools;

/// <summary>A picture made of balls.</summary>
/// <param name="Rows">From the top with slashes between, each in the middle; so their lengths are odd and even by turns.</param>
internal sealed record Motif(string Name, string Rows)
{
    /// <summary>
    /// The laundry has one level for each entry, in this order, so a new entry adds a level and a
    /// moved one changes which level shows it. Dots at one side push a row to the other: the sock's
    /// four p of seven signs lie at 0, 2, 4, 6. Names must differ, because BubbleMaker tells levels
    /// apart by them.
    /// </summary>
    public static readonly Motif[] Washing =
    [
        new("sock", "...pppp/....ppp./...ssss/....sss./...pppp/..ssssoo/ossssoo/oosssso./ooss..."),
        new("umbrella", "poop/ppooopp/sppoopps/sppooopps/ssppooppss/b/.b/..b../b..b../bbb.."),
        new("shirt", "ssb..bss/sssbbbsss/ssssssssss/pp.nnnnn.pp/ssssss/nnnnn/ssssss/ooooo"),
        new("kettle", "bbb/b..b/b.o.b/tttttt/s.sssssss../sssssssss./ppppppppp/ssssssss/ttttttt"),
        new("key", "oooo/oo.oo/oo..oo/pp.pp/pppp/vvv/bb/...bggg/bb/...bttt"),
        new("duck", "..bb...../..bnb...../oobbb.....p/..bbb...pp/.gggbbbbp/.bbbooobb./.bbboobb./.bbbbbb./sssstttssss"),
        new("trousers", "bbbobbb/nnnnnnnn/snnnnns/ssnnnnss/nnn.nnn/npp..nnn/npp...nvv/nnn..nvv/ggg...ggg"),
        new("iron", "..bbbbb/..b....b/.o....o/.ppppppp/.ppggpvvp/.sssssssss/tttnnnnnttt"),
        new("cat", "v.....v/vp....pv/vpnnnpv/vvvnnvvv/vvggvggvv/vvvvvvvv/ssvvbpbvvss/vbbbbv/ooooo/tt"),
        new("tub", "ss..pp/sssvvppp./sssvvvppss/ooooooooooo/bbttbbttbb/bbttbttbb/nnnnnnnn/bttbttb/gg....gg"),
    ];

    /// <summary>
    /// TowerMaker puts these before Washing and gives each of its first 14 levels one large picture
    /// alone, so with 14 entries here those levels show each of them once.
    /// </summary>
    public static readonly Motif[] Sunken =
    [
        new("bell", "nn/ooo/oooo/bbbbb/oooooo/ooooooo/pppppppp/ooooooooo/vv"),
        new("fish", "...ggg./.ssssss.../.sssoosss.p/bnsoossspp/bbssoosss.p/.ssoosss../..ttttt../gg"),
        new("anchor", "oo/o.o/oo/bbbsbbb/ss/s/p...ss...p/pp..s..pp/nnnssnnn/nnnnn"),
        new("telephone", "ppppppp/pppppppp/vv.n.n.vv/nnnn/nnbbbnn/nnbobnnn/nnnbbbnnn/gggggggg"),
        new("boat", "pp/..bo.../..bbos../..bbboss./..bbbosss./o/vvvvvvvvvv/ggggggggg/tttsstttss"),
        new("clock", "oo...oo/oobbbboo/bbbnbbb/pbbbnbbp/pbbbnnnbp/pbbbbbbp/pbbbbbp/tttttt/gg...gg"),
        new("crown", "p...p...p/oo..oo..oo/oo.ooo.oo/oooooooo/ogoovoogo/oggovvoggo/bbbbbbbbb/nnnnnnnn"),
        new("crab", "pp.....pp/p.p....p.p/pp.n.n.pp/o.oooo.o/ooooooo/oobbbboo/v.ooooo.v/vvvoooovvv/t.t...t.t"),
        new("house", "p/pppp/ppppppp/pppppppp/bbbbbbb/bsbbbbsb/ssbvbss/bbbvvbbb/gggvvvggg"),
        new("jellyfish", "vvvv/vvpppvv/vvppppvv/vvvvvvvvv/ssssssss/t.b.b.t/t.b..b.t/t.o.o.t/g.o..o.g"),
        new("candle", "o/oo/opo/pp/bbb/bbbb/sss/..ssss.g/.nnnnnngg/tttttttt"),
        new("hourglass", "ooooooo/ssssss/sbbbs/sbbs/v/ss/ttbtt/ttbbtt/ppppppp"),
        new("lantern", "nnn/n..n/ggggg/gggggg/tbbbbbt/tbbobt/tbooobt/tbppbt/vvvvvvv"),
        new("steeple", "o/pp/ppp/pppp/vvvvvvv/bbnnbb/bbnbb/bbbbbb/ggbbbgg/ssstttssss"),
    ];

    /// <summary>
    /// TowerMaker steps through these by an odd stride, and 16 entries keep the up to four in one
    /// level apart: index 20 has stride 3 and takes entries 4, 7 and 10. With 15 entries, a stride
    /// of 5 would bring the first again as the fourth.
    /// </summary>
    public static readonly Motif[] Small =
    [
        new("minnow", "gg../sss.o/nsso/ttt.o"),
        new("heart", "pp.pp/pppp/vvv/vv/v"),
        new("drop", "s/ss/sss/nnnn/nnn"),
        new("handbell", "b/oo/ooo/pppp/n"),
        new("ring", "vv/bbb/b..b/o...o/oooo"),
        new("flower", "pp/pbp/pp/g/gggg"),
        new("shell", "bbb/bpbb/bppbb/vvvv/v"),
        new("cup", "ssss./sssb/nnn.b/nnnb/ttttt"),
        new("moon", ".bb/bb../bb.../oo../.oo"),
        new("note", ".vv/..vv/.n./ttn./tt."),
        new("toadstool", "pp/ppbpp/pppp/s/ss"),
        new("apple", ".g/oog/oooo/ppppp/pppp"),
        new("star", "b/bb/ooooo/oo/n.n"),
        new("bottle", "b/gg/ggg/ssss/ttt"),
        new("snail", "oo../ovo.g/oo.g/ggggg"),
        new("acorn", "n/bbbb/bbbbb/gggg/tt."),
    ];

    /// <summary>Its balls, with the middle of its top row at 0, 0.</summary>
    public IEnumerable<(HexCell Cell, BallColors Colour)> Balls =>
        from row in Rows.Split('/').Index()
        from ball in row.Item.Index()
        where ball.Item != '.'
        select (new HexCell(2 * ball.Index - row.Item.Length + 1, row.Index), (BallColors)BallField.Letters.IndexOf(ball.Item));
}
