/*
 * Keeps the inner panels of a level in a list, beside their frame and the one that is open, and
 * finds a panel by id or by name. Both lookups read the public list at the moment of the call, so
 * a panel added later is found too. OpenedInnerPanel is a plain property: setting it neither shows
 * nor hides a panel. Virtual members can be replaced by a derived manager, the others can't.
 */
using Zeza.Engine;

namespace Zeza_Common;

/// <summary>The inner panels of a level: opens and closes them at once, and counts what is left to collect in each.</summary>
public class InnerPanelManager : Component
{
    /// <summary>
    /// Null until something outside this class assigns it; the initializer only quiets the
    /// compiler's null check.
    /// </summary>
    public BaseLevelManager BaseLevelManager = null!;
    public List<InnerPanels> InnerPanels = [];
    public InnerPanelFrame InnerPanelFrame = new();

    /// <summary>Sounds of closing (0) and opening (1), for scenes without a <see cref="ZezaAudioManager"/>.</summary>
    public AudioManager? InnerPanelAudioManager;

    /// <summary>The panel that is open, or none.</summary>
    public InnerPanels? OpenedInnerPanel { get; set; }

    public bool CanPlayOpenCloseAnimation { get; set; } = true;

    public void SetUpInnerPanelManager() => throw new NotImplementedException();
    /// <summary>
    /// Takes the first match in list order, or null. Ids start at -1, so asking for -1 finds a
    /// panel that was never given one.
    /// </summary>
    public InnerPanels? FindInnerPanel(int uniqueID) => InnerPanels.Find(panel => panel.UniqueID == uniqueID);
    /// <summary>
    /// Compares exactly, upper and lower case included; of two panels with one name the earlier in
    /// the list is returned.
    /// </summary>
    public InnerPanels? FindInnerPanel(string name) => InnerPanels.Find(panel => panel.Name == name);

    public virtual void OnInnerPanelButtonClicked(InnerPanels innerPanel) => throw new NotImplementedException();
    public virtual void OpenClickedInnerPanel() => throw new NotImplementedException();
    public virtual void CloseOpenedInnerPanel() => throw new NotImplementedException();
    public virtual void OpenNewInnerPanel(int innerPanelUniqueID) => throw new NotImplementedException();
    public virtual void OpenNewInnerPanel(int innerPanelUniqueID, float delayTime) => throw new NotImplementedException();
    public virtual void OpenNewInnerPanel(int innerPanelUniqueID, bool CanUseAnim) => throw new NotImplementedException();
    public virtual void OpenNewInnerPanel(int innerPanelUniqueID, float delayTime, bool CanUseAnim) => throw new NotImplementedException();
    public virtual void CloseCurrentInnerPanel(bool CanUseAnim) => throw new NotImplementedException();

    public void CloseCurrentInnerPanel() => throw new NotImplementedException();
    public void CloseCurrentInnerPanel(float delayTime) => throw new NotImplementedException();
    public void OnInnerPanelProcessed(int innerPanelUniqueID, bool CallOnNext) => throw new NotImplementedException();
    public void OnInnerPanelCompleted(int innerPanelUniqueID) => throw new NotImplementedException();
    public void OnInnerPanelCloseButtonClicked() => throw new NotImplementedException();
}
