using Zeza.Engine;
using Zeza_Common.Earn_Coins_P1;

namespace Zeza.Tools;

/// <summary>The largest layout: all pairs but two are found, and then a wrong one is turned.</summary>
internal sealed class CardsMoment : BusiestMoment
{
    public override int[] States => [1, 5, 15];
    public override int Progress => 10;

    public override void Play(Headless player)
    {
        var cards = player.Stage.Find.First<Manager>()!.Cards.OrderBy(card => card.id).ToList();
        foreach (var card in cards.SkipLast(4).Append(cards[^3]).Append(cards[^1]))
        {
            player.Tap(card.Object.CanvasAt);
            player.Play(0.7f);
        }
    }
}
