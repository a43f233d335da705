/*
 * Opens the credits page that fits the current chapter, when the component starts and again at
 * each Manager.ActivateCreditPage. While it is shown, Manager.IsCreditPageActivated is true;
 * hiding it clears the flag.
 */
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Keeps the credits at hand, once their scene lies over the menu. The current chapter chooses the page.</summary>
public sealed class CreditsManager : ListeningComponent
{
    public Furniture? CreditsZeza123, CreditsZeza45, CreditsZeza6, CreditsZeza7, CreditsZeza8, CreditsZeza9, CreditsZeza10, CreditsZeza11, CreditsZeza21;

    /// <summary>
    /// Built anew at each read, so it holds what the fields hold at that moment; pages that aren't
    /// set come out as null.
    /// </summary>
    Furniture?[] Pages =>
        [CreditsZeza123, CreditsZeza45, CreditsZeza6, CreditsZeza7, CreditsZeza8, CreditsZeza9, CreditsZeza10, CreditsZeza11, CreditsZeza21];

    protected override void OnShown()
    {
        Manager.IsCreditPageActivated = true;
        Listen(Manager.ActivateCreditPage, OpenCreditPage);
    }

    protected override void OnHidden() => Manager.Alive()?.IsCreditPageActivated = false;

    protected override void OnStarted() => OpenCreditPage();

    public void OpenCreditPage()
    {
        // Zeza4 and Zeza5 share a page. Categories without a case of their own get CreditsZeza123,
        // and so does a null from a Manager that is gone.
        var page = Manager.Alive()?.gameData.CurrentLevelCategory switch
        {
            EnumLevelCategory.Zeza4 or EnumLevelCategory.Zeza5 => CreditsZeza45,
            EnumLevelCategory.Zeza6 => CreditsZeza6,
            EnumLevelCategory.Zeza7 => CreditsZeza7,
            EnumLevelCategory.Zeza8 => CreditsZeza8,
            EnumLevelCategory.Zeza9 => CreditsZeza9,
            EnumLevelCategory.Zeza10 => CreditsZeza10,
            EnumLevelCategory.Zeza11 => CreditsZeza11,
            EnumLevelCategory.Zeza21 => CreditsZeza21,
            _ => CreditsZeza123,
        };
        page?.Open();
    }

    public void HideCreditsPage()
    {
        // Which page is open isn't recorded, so all are closed.
        foreach (var page in Pages) page?.Close();
    }
}
