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

    /// <summary>The button at the right is green and answers Enter: Yes, or No where that is wiser. Alone it moves into the middle.</summary>
    public required Button Yes, No, Close;

    [AsLongAs(nameof(Ways))] public List<Picture> WaySigns = [];
    public List<Button> Ways = [];

    (Vec At, Image? Look)? plain, inviting; // as they are drawn

    internal void Show(Question question, Way[] ways, PopUpPage page)
    {
        Sign.Image = Pieces.Load(question.Sign);
        string text = LocalizationManager.Localize(question.Text, question.Value?.Invoke(page) ?? "");
        if (question.IsWarning && page.Stage.Files.IsStuck)
        {
            string fault = LocalizationManager.Localize("Save_Failed");
            text = question.SaysAllIsKept ? fault : $"{text}\n{fault}";
        }
        Text.Text = LoneText.Text = text;
        Text.Object.Shown = question.Price is not null || ways.Length > 0;
        LoneText.Object.Shown = !Text.Object.Shown;

        PriceTag.Shown = question.Price is not null;
        if (question.Price?.Invoke(page) is var (amount, currency))
        {
            PriceText.Text = $"{amount}";
            PriceSign.Image = Pieces.Load(currency.Sign());
        }

        plain ??= (No.Object.At, No.Get<Picture>()?.Image);
        inviting ??= (Yes.Object.At, Yes.Get<Picture>()?.Image);
        var middle = (plain.Value.At + inviting.Value.At) / 2;
        var (other, main) = question.IsWarning ? (Yes, No) : (No, Yes);
        Put(other, plain.Value);
        Put(main, question.No is null ? inviting.Value with { At = middle } : inviting.Value);
        main.Object.GetInParents<PageKeys>()?.Enter = main;
        Write(Yes, question.Yes);
        Write(No, question.No);
        Close.Object.Shown = question.Yes is not null;

        for (int i = 0; i < Ways.Count; i++)
        {
            Write(Ways[i], ways.ElementAtOrDefault(i)?.Text);
            if (i >= ways.Length) continue;
            WaySigns[i].Image = Pieces.Load(ways[i].Sign);
            Ways[i].Object.At = new Vec(middle.X + (i - (ways.Length - 1) / 2f) * WayGap, Ways[i].Object.At.Y);
        }
    }

    static void Put(Button button, (Vec At, Image? Look) place)
    {
        button.Object.At = place.At;
        button.Get<Picture>()?.Image = place.Look;
    }

    internal void TakeAnswers(bool takes) => Yes.Interactable = No.Interactable = Close.Interactable = takes;

    static void Write(Button button, string? key)
    {
        button.Object.Shown = key is not null;
        if (key is not null) button.Label?.Text = LocalizationManager.Localize(key);
    }
}
