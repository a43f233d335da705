using Orun_Plix;
using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Slides the bag in from the side, where it takes the place of the inventory bar.</summary>
public sealed class HiddenObjectBagManager : Component
{
    const float SlideSeconds = 0.5f, HiddenBy = 200;

    /// <summary>The bar; the level's own, if the scene names none.</summary>
    public InventoryManager InventoryManager { get => field ??= Stage.Find.First<InventoryManager>()!; set; }

    public Button OpenCloseBagButton = null!;

    /// <summary>The bag, drawn where it lies when it is open.</summary>
    public SceneObject HiddenObjectInventoryPanel = null!;

    /// <summary>Open, or on its way there.</summary>
    public bool IsOpen { get; private set; }

    /// <summary>Whether the player may open and close it.</summary>
    public bool CanOpenClose { get; private set; }

    /// <summary>Something is being dragged out of it.</summary>
    public bool IsDragging { get; internal set; }

    /// <summary>It begins to slide.</summary>
    public SceneEvent OnBagProcessStarted = new();

    /// <summary>It has arrived.</summary>
    public SceneEvent OnBagProcessCompleted = new();

    Vec open;
    Vec Closed => open - new Vec(HiddenBy, 0);

    protected override void OnCreated()
    {
        open = HiddenObjectInventoryPanel.At;
        HiddenObjectInventoryPanel.At = Closed;
    }

    protected override void OnStarted() => OpenCloseBagButton.OnClick.Add(OpenCloseBag);

    /// <summary>What the bag's button does.</summary>
    public void OpenCloseBag()
    {
        if (!CanOpenClose)
        {
            var hub = InventoryManager.Objects.BaseLevelManager;
            hub.ShowAlphaText(hub.FolderName == EnumLevelCategory.Zeza7 ? "Zeza_Common_Bag_2" : "Zeza_Common_Bag");
        }
        else if (!IsDragging) Turn(!IsOpen);
    }

    void Turn(bool toOpen)
    {
        if (toOpen)
        {
            ShowOpenBag();
            ZezaAudioManager.Instance?.PlayInnerPanelOpenSound();
            InventoryManager.HideInventoryUI();
        }
        else
        {
            ShowCloseBag();
            ZezaAudioManager.Instance?.PlayInnerPanelCloseSound();
            InventoryManager.ShowInventoryUI();
        }
    }

    public void ShowOpenBag() => Slide(open, true);
    public void ShowCloseBag() => Slide(Closed, false);

    void Slide(Vec to, bool opens)
    {
        IsOpen = opens;
        OpenCloseBagButton.Interactable = false;
        OnBagProcessStarted.Raise();
        Stage.Tweens.KillOf(HiddenObjectInventoryPanel);
        HiddenObjectInventoryPanel.MoveLocalTo(to, SlideSeconds).With(Ease.InFlash).Then(() =>
        {
            OpenCloseBagButton.Interactable = true;
            OnBagProcessCompleted.Raise();
        });
    }

    /// <summary>The player may open and close it from now on.</summary>
    public void Allow() => CanOpenClose = true;

    /// <summary>Opens it where its things are needed, if the player may open it.</summary>
    public void Offer() => Bring(open: true);

    /// <summary>Closes it where they aren't, so that the bar can be seen again; the player may still open it.</summary>
    public void PutAway() => Bring(open: false);

    void Bring(bool open)
    {
        if (CanOpenClose && IsOpen != open && !IsDragging) Turn(open);
    }

    /// <summary>A search for things begins: the bag opens, and may be opened and closed from now on.</summary>
    public void OnHiddenPageProcessStarted()
    {
        CanOpenClose = true;
        if (!IsOpen) Turn(true);
    }

    /// <summary>The search is over: the bag closes and stays shut.</summary>
    public void OnHiddenBagProcessCompleted()
    {
        CanOpenClose = false;
        if (IsOpen) Turn(false);
    }
}
