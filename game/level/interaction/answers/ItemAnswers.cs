using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Answers every item that no place has taken: with a line of the level's, with a look from nearer or "not yet" for a right idea, else with a refusal.
/// The bar and the bag have each their own.</summary>
public sealed class ItemAnswers : LevelPart
{
    internal const string Closer = "Level_Closer", NotYet = "Level_Not_Yet";
    const string NoPair = "Level_No_Pair";
    static readonly string[] Refusals = ["Level_No_Thought", "Level_No_Never"];

    int refused;

    /// <summary>The first one that fits is said.</summary>
    public List<ItemAnswer> Answers = [];

    /// <summary>No step has taken an item that was let go over something.</summary>
    /// <returns>What is done at once, if it is plain what the player meant.</returns>
    internal RightIdea? Answer(InventoryObjects item, SceneObject target)
    {
        var other = target.GetInParents<InventorySlot>()?.InventoryObject;
        if (other == item || other is null && target.GetInParents<Canvas>() is not null) return null; // It was only put back.
        if (BaseLevelManager.InventoryObjectManager.MadeOf(item) is not null) BaseLevelManager.InventoryObjectManager.OnClickInventoryItemInSlot(item);
        else if (Own(item.UniqueID, target, other?.UniqueID) is { } own) Say(own.Says);
        else if (other is not null) return Combine(item, other);
        else if (item.HasInnerPanel) BaseLevelManager.InventoryObjectManager.OnClickInventoryItemInSlot(item);
        else return AnswerAsUsual(item.InventorySlot, [.. Wanting(item)], target, []);
        return null;
    }

    /// <summary>No place has taken a thing from the bag that was let go over something.</summary>
    /// <returns>What is done at once, if it is plain what the player meant.</returns>
    internal RightIdea? Answer(HiddenObjects thing, SceneObject target)
    {
        if (target.GetInParents<Canvas>() is not null) return null; // It was only put back.
        if (Own(thing.UniqueID, target) is not { } own) return AnswerAsUsual(thing.HiddenObjectItem, [.. Wanting(thing)], target, BagPlaces);
        Say(own.Says);
        return null;
    }

    ItemAnswer? Own(int item, SceneObject target, int? other = null) => Answers.Find(answer => answer.IsFor(item, target, other) && Holds(answer));

    bool Holds(ItemAnswer answer) => (answer.After == -1 || BaseLevelManager.IsClueDone(answer.After)) && !BaseLevelManager.IsClueDone(answer.Until);

    void Say(string text) => BaseLevelManager.ShowAlphaText(text);

    /// <summary>What lies here to be taken, if an item belongs in it.</summary>
    internal InventoryObjectCollectable? PartnerAt(SceneObject target, InventoryObjects item) =>
        BaseLevelManager.InventoryObjectManager.InventoryObject.Where(kind => PanelThatTakes(kind, item) is not null).SelectMany(kind => kind.Collectables)
            .FirstOrDefault(piece => piece is { CanClick: true, IsCollected: false } && piece.TriggerButton.Alive() is { } button && target.IsBelow(button.Object));

    // Two that belong together meet in the inner panel of one of them.
    internal RightIdea? Combine(InventoryObjects item, InventoryObjects other)
    {
        var (owner, goes) = PanelThatTakes(other, item) is not null ? (other, item) : (item, other);
        if (PanelThatTakes(owner, goes) is not { } panel)
        {
            Say(NoPair);
            return null;
        }
        BaseLevelManager.InnerPanelManager.LookAt(panel);
        return GoOn(goes.InventorySlot, [.. Wanting(goes)], panel.InnerPanel);
    }

    InnerPanels? PanelThatTakes(InventoryObjects owner, InventoryObjects item) =>
        owner.HasInnerPanel && BaseLevelManager.InnerPanelManager.FindInnerPanel(owner.InnerPanelIDToOpen) is { } panel
            && Wanting(item).Any(place => place.Object.IsBelow(panel.InnerPanel)) ? panel : null;

    RightIdea? AnswerAsUsual<T>(T thing, List<AnimatedObject<T>> wanting, SceneObject target, IEnumerable<AnimatedObject<T>> others) where T : Component, IUsable
    {
        if (BaseLevelManager.AlphaTextManager.Alive()?.SaidAt == Stage.Time.Now) return null;
        if (wanting.Exists(place => target.IsBelow(place.Object))) Say(NotYet);
        else if (WayCloser(wanting, target) is { } way)
        {
            way.Trigger.Click();
            return GoOn(thing, [.. wanting.Union(others)], way.View);
        }
        else if (OwnFurtherIn(thing.UniqueID, target) is { } own)
        {
            own.Way.Click();
            Say(own.Answer.Says);
        }
        else Say(Refusals[refused++ % Refusals.Length]);
        return null;
    }

    /// <summary>In the view that has just been opened a thing goes on by itself, if there is only one place for it there, which can take it now. Else the player has to look himself.</summary>
    RightIdea? GoOn<T>(T thing, List<AnimatedObject<T>> places, SceneObject view) where T : Component, IUsable
    {
        if (view.Shown && places.FindAll(place => place.Object.IsBelow(view)) is [var only] && only.Animations.Taking(thing.UniqueID) is { } step)
            return new RightIdea(BaseLevelManager, view, thing, only.Object, BaseLevelManager.BaseHintManager.Alive()?.GetHintClueObject(step.HintUniqueID)?.Button);
        Say(Closer);
        return null;
    }

    /// <summary>Whether a tap on something shows from nearer where an item is wanted.</summary>
    internal bool LeadsCloser(InventoryObjects item, SceneObject target) => target.GetInParents<InventorySlot>()?.InventoryObject is { } other
        ? PanelThatTakes(other, item) is not null
        : WayCloser([.. Wanting(item)], target) is not null;

    /// <summary>What opens the view of a place, if the item is wanted in there or one view further in.</summary>
    (Button Trigger, SceneObject View)? WayCloser<T>(List<AnimatedObject<T>> wanting, SceneObject target) where T : Component, IUsable
    {
        bool TakesIt(SceneObject view) => wanting.Exists(place => place.Object.IsBelow(view));
        foreach (var way in Ways.Where(way => target.IsBelow(way.Trigger.Object)))
            if (TakesIt(way.View) || Ways.Any(next => next.Trigger.Object.IsBelow(way.View) && TakesIt(next.View))) return way;
        return null;
    }

    /// <summary>What the level says when the item is tried in the close-up of a place.</summary>
    (Button Way, ItemAnswer Answer)? OwnFurtherIn(int item, SceneObject target)
    {
        foreach (var (trigger, view) in Ways.Where(way => target.IsBelow(way.Trigger.Object)))
            if (Answers.Find(answer => answer.IsFor(item, view) && Holds(answer)) is { } own) return (trigger, own);
        return null;
    }

    /// <summary>What can be tapped to see something from nearer, and what that shows.</summary>
    IEnumerable<(Button Trigger, SceneObject View)> Ways =>
    [
        .. from shot in BaseLevelManager.ZoomShotManager.ZoomShots where shot.CanClick select (shot.TriggerButton, shot.ZoomShotObject),
        .. from panel in BaseLevelManager.InnerPanelManager.InnerPanels where panel is { CanClick: true, TriggerButton: not null } select (panel.TriggerButton!, panel.InnerPanel),
    ];

    /// <summary>The places that take an item, now or later.</summary>
    IEnumerable<AnimatedObject<InventorySlot>> Wanting(InventoryObjects item) =>
        from animation in BaseLevelManager.AnimationManager.Animations
        where animation.AnimationsControllerScript != null && animation.WaitsFor(item.UniqueID)
        select animation.AnimationsControllerScript;

    // Which thing from the bag belongs where, among several places, is for the player to find out.
    IEnumerable<AnimatedObject<HiddenObjectItem>> BagPlaces =>
        Stage.Find.All<HiddenObjectItemPlayAnimation>(hiddenToo: true).Where(place => place.Object.Shown && place.Animations.AnimationTypes.Exists(step => !step.IsDone));

    IEnumerable<AnimatedObject<HiddenObjectItem>> Wanting(HiddenObjects thing) =>
        Stage.Find.All<HiddenObjectItemPlayAnimation>(hiddenToo: true).Where(place => place.Animations.WaitsFor(thing.UniqueID));

    bool Has(int item) => Get<BaseHiddenObjectManager>() is { } bag
        ? bag.HiddenObjects.Exists(thing => thing.UniqueID == item)
        : this.InScene<InventoryObjectManager>()?.FindInventoryObject(item) is not null;

    public override IEnumerable<string> Check()
    {
        foreach (var answer in Answers)
        {
            if (answer.On.Count + answer.OnItems.Count == 0) yield return $"{answer.Says} is said nowhere: it needs On or OnItems";
            foreach (int item in answer.Items.Concat(answer.OnItems))
                if (!Has(item)) yield return $"{answer.Says}: there is no item {item}";
            foreach (int clue in new[] { answer.After, answer.Until })
                if (!this.HasClue(clue)) yield return $"{answer.Says}: there is no clue {clue}";
        }
    }
}
