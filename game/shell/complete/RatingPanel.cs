using UTF;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Five stars to light and a word of thanks. It keeps nothing; who wants to be heard follows its link.</summary>
public sealed class RatingPanel : Component
{
    public List<SceneObject> allStars = [];
    public required Button SubmitBtn, RateUsInternet;
    public required SceneObject ThankyouText;

    protected override void OnStarted() => RateUsInternet.OnClick.Add(RateUs);

    protected override void OnEnabled()
    {
        CancelCalls();
        EnableObj(0);
        ThankyouText.Hide();
        RateUsInternet.Object.Shown = UtilityData.rateUsUrl != "";
    }

    public void EnableObj(int ID)
    {
        SubmitBtn.Object.Shown = ID > 0;
        allStars.ShowFirst(ID);
    }

    public void Submit()
    {
        SubmitBtn.Object.Hide();
        ThankyouText.Show();
        After(1, Get<Furniture>()!.Close);
    }

    public void RateUs()
    {
        Links.Open(UtilityData.rateUsUrl);
        UtilityClass.AnalyticsRateUs();
    }
}
