using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Keeps the credits at hand, once their scene lies over the menu. One page serves all chapters.</summary>
public sealed class CreditsManager : ListeningComponent
{
    public required Furniture CreditsPage;

    protected override void OnShown()
    {
        Manager.IsCreditPageActivated = true;
        Listen(Manager.ActivateCreditPage, OpenCreditPage);
    }

    protected override void OnHidden() => Manager.Alive()?.IsCreditPageActivated = false;

    protected override void OnStarted() => OpenCreditPage();

    public void OpenCreditPage() => CreditsPage.Open();
    public void HideCreditsPage() => CreditsPage.Close();
}
