using Orun_Plix;
using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Asks the player before something is paid, where the shell has no page for it: one panel for all questions.</summary>
public class ZezaPopUpPage : Component
{
    public ZezaGameManager GameManager = null!;

    // The question stands above its price, or alone in the middle.
    public Label QuestionText = null!;
    public LocalizeText LoneQuestionText = null!;

    public Picture Sign = null!;

    /// <summary>Hangs on the panel when something costs coins or skips.</summary>
    public SceneObject PriceTag = null!;
    public Label PriceText = null!;
    public Picture PriceSign = null!;

    public Button YesButton = null!;
    public Button NoButton = null!;
    public Button CloseButton = null!;
    public LocalizeText YesText = null!;

    /// <summary>Ticked, hints don't ask any more; only their question has it.</summary>
    public Toggle ConfirmationHintToggleButton = null!;

    LevelQuestion asked = LevelQuestion.All[0];

    protected override void OnStarted()
    {
        YesButton.OnClick.Add(Yes);
        NoButton.OnClick.Add(ClosePopUpPage);
        CloseButton.OnClick.Add(ClosePopUpPage);
        ConfirmationHintToggleButton.OnChanged.Add(ticked => GameManager.SetNeedHintConfirmation(!ticked));
    }

    public void ShowPopUpPage(PopUpPageID popUpPageID) => Show(LevelQuestion.Of(popUpPageID));
    public void ShowPopUpPage(PopPageID panelID) => Show(LevelQuestion.Of(panelID));

    void Show(LevelQuestion? question)
    {
        if (question is null) return;
        asked = question;
        LoneQuestionText.LocalizationKey = question.Text;
        YesText.LocalizationKey = question.Yes;
        Sign.Image = question.Sign is { } sign ? Stage.Images.Load($"art/ui/icons.svg#icon-{sign}") : GameManager.ShowMiniGameBuyObjectSprite();
        ShowPrice(question.Sells);
        ConfirmationHintToggleButton.Object.Shown = question.Id == PopPageID.CONFIRMATION_PANEL_HINT;
        ConfirmationHintToggleButton.Ticked = false;
        OpenPopUpPage();
    }

    void ShowPrice(PaidAction? action)
    {
        QuestionText.Object.Shown = PriceTag.Shown = action is not null;
        LoneQuestionText.Object.Shown = action is null;
        if (action is null) return;
        QuestionText.Text = LocalizationManager.Localize(asked.Text);
        var (amount, currency) = GameManager.PriceOf(action);
        PriceText.Text = $"{amount}";
        PriceSign.Image = Stage.Images.Load("art/ui/" + currency.Sign());
    }

    // The activities go on before the answer is known; another question stops them again.
    void Yes()
    {
        ClosePopUpPage();
        asked.OnYes(GameManager);
    }

    public void OpenPopUpPage() => Object.Show();

    public void ClosePopUpPage()
    {
        Object.Hide();
        GameManager.ClosePopUpPage();
    }
}
