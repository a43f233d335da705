/*
 * Takes the remaining seconds once per showing, turns them into a fixed due moment, and measures
 * the label's text against it in every frame.
 */
using UTF;
using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>Counts down to the next day's gift by the server's clock; without it, it only says "tomorrow".</summary>
public sealed class NextGiftClock : ListeningComponent
{
    public required Label Text;

    /// <summary>
    /// On the scale of RealNow. While null, the subtraction in OnFrame is null too, which picks the
    /// "tomorrow" text.
    /// </summary>
    double? dueAt;

    protected override void OnShown()
    {
        if (!Game.DailyGiftOffer.initialCheck || !UtilityClass.IsConnectedToInternet()) return;
        var stamp = new ZezaTimeSpan { Moment = Game.DailyGiftOffer.Moment };
        UtilityClass.CalculateTimeLeftRetSecondsCallBack(stamp, seconds => dueAt = Stage.Time.RealNow + seconds);
    }

    protected override void OnFrame() => Text.Text = (dueAt - Stage.Time.RealNow) switch
    {
        null => LocalizationManager.Localize("Gift_Tomorrow"),
        > 0 and var left => UtilityClass.FormatTimer(TimeSpan.FromSeconds(left)),
        _ => LocalizationManager.Localize("Gift_Next_Start"),
    };
}
