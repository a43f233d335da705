using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>The one drawn panel of the pop-up page, which takes the look of whatever is asked.</summary>
public sealed class QuestionPanel
{
    const float WayGap = 112;

    public required Picture Sign;

    // The text stands above a price or further answers, or alone in the middle.
    public required Label Text, LoneText;

    public required SceneObject PriceTag;
    public required Label PriceText;
    public required Picture PriceSign;

    /// <summary>The green button moves into the middle while it is the only one.</summary>
    public required Button Yes, No, Close;

    [AsLongAs(nameof(Ways))] public List<Picture> WaySigns = [];
    public List<Button> Ways = [];

    (float Middle, float Right)? yesPlaces;

    internal void Show(Question question, Way[] ways, PopUpPage page)
    {
        Sign.Image = Pieces.Load(question.Sign);
        Text.Text = LoneText.Text = LocalizationManager.Localize(question.Text, question.Value?.Invoke(page) ?? "");
        Text.Object.Shown = question.Price is not null || ways.Length > 0;
        LoneText.Object.Shown = !Text.Object.Shown;

        PriceTag.Shown = question.Price is not null;
        if (question.Price?.Invoke(page) is var (amount, currency))
        {
            PriceText.Text = $"{amount}";
            PriceSign.Image = Pieces.Load(currency.Sign());
        }

        var places = yesPlaces ??= ((No.Object.At.X + Yes.Object.At.X) / 2, Yes.Object.At.X);
        Yes.Object.At = new Vec(question.No is null ? places.Middle : places.Right, Yes.Object.At.Y);
        Write(Yes, question.Yes);
        Write(No, question.No);
        Close.Object.Shown = question.Yes is not null;

        for (int i = 0; i < Ways.Count; i++)
        {
            Write(Ways[i], ways.ElementAtOrDefault(i)?.Text);
            if (i >= ways.Length) continue;
            WaySigns[i].Image = Pieces.Load(ways[i].Sign);
            Ways[i].Object.At = new Vec(places.Middle + (i - (ways.Length - 1) / 2f) * WayGap, Ways[i].Object.At.Y);
        }
    }

    internal void TakeAnswers(bool takes) => Yes.Interactable = No.Interactable = Close.Interactable = takes;

    static void Write(Button button, string? key)
    {
        button.Object.Shown = key is not null;
        if (key is not null) button.Label?.Text = LocalizationManager.Localize(key);
    }
}
