using Orun_Plix;
using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Asks the player before something is paid, where the shell has no page for it: one panel for all questions.</summary>
public partial class ZezaPopUpPage : Component
{
    public ZezaGameManager GameManager = null!;

    // The question stands above its price, or alone in the middle.
    public LocalizeText QuestionText = null!;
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

    Question asked = Questions[0];

    protected override void OnStarted()
    {
        YesButton.OnClick.Add(Yes);
        NoButton.OnClick.Add(ClosePopUpPage);
        CloseButton.OnClick.Add(ClosePopUpPage);
        ConfirmationHintToggleButton.OnChanged.Add(ticked => GameManager.SetNeedHintConfirmation(!ticked));
    }

    public void ShowPopUpPage(PopUpPageID popUpPageID) => Show(Array.Find(Questions, q => q.CoinId == popUpPageID));
    public void ShowPopUpPage(PopPageID panelID) => Show(Array.Find(Questions, q => q.Id == panelID));

    void Show(Question? question)
    {
        if (question is null) return;
        asked = question;
        bool costs = question.Price is not null;
        QuestionText.LocalizationKey = LoneQuestionText.LocalizationKey = question.Text;
        (QuestionText.Object.Shown, LoneQuestionText.Object.Shown) = (costs, !costs);
        YesText.LocalizationKey = question.Yes;
        Sign.Image = question.Sign is { } sign ? Stage.Images.Load($"art/ui/icons.svg#{sign}") : GameManager.ShowMiniGameBuyObjectSprite();
        PriceTag.Shown = costs;
        PriceText.Text = $"{question.Price?.Invoke(GameManager)}";
        bool inCoins = BaseZezaCommonClass.UseOnlyCoins && question.Id != PopPageID.CONFIRMATION_PANEL_LEVEL_SKIP;
        PriceSign.Image = inCoins ? Stage.Images.Load("art/ui/widgets.svg#coin-gold") : Sign.Image;
        ConfirmationHintToggleButton.Object.Shown = question.Id == PopPageID.CONFIRMATION_PANEL_HINT;
        ConfirmationHintToggleButton.Ticked = !GameManager.ZezaDataManager.GetNeedHintConfirmation();
        Object.Show();
    }

    // The activities go on before the answer is known; another question stops them again.
    void Yes()
    {
        ClosePopUpPage();
        asked.Answer(GameManager);
    }

    public void ClosePopUpPage()
    {
        Object.Hide();
        GameManager.ClosePopUpPage();
    }
}
