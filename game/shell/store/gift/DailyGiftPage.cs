namespace Orun_Plix;

/// <summary>The gift of the day: four cabinets, each with a free drawer and four that posters open.</summary>
public sealed partial class DailyGiftPage : ListeningComponent
{
    protected override void OnShown() { }

    public void ShowDailyGift() => Object.Show();
    public void HideDailyGift() => Object.Hide();
}
