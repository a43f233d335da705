using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Answers every item that no place has taken: with a line of the level's, with "closer" or "not yet" for a right idea, else with a refusal.
/// The bar and the bag have each their own.</summary>
public sealed class ItemAnswers : LevelPart
{
    const string Closer = "Level_Closer", NotYet = "Level_Not_Yet", NoPair = "Level_No_Pair";
    static readonly string[] Refusals = ["Level_No_Thought", "Level_No_Never"];

    int refused;

    /// <summary>The first one that fits is said.</summary>
    public List<ItemAnswer> Answers = [];

    /// <summary>No step has taken an item that was let go over something.</summary>
    internal void Answer(InventoryObjects item, SceneObject target)
    {
        var other = target.GetInParents<InventorySlot>()?.InventoryObject;
        if (other == item || other is null && target.GetInParents<Canvas>() is not null) return; // It was only put back.
        if (Own(item.UniqueID, target, other?.UniqueID) is { } own) Say(own);
        else if (other is not null) Say(MeetsIn(other, item) || MeetsIn(item, other) ? Closer : NoPair);
        else AnswerAsUsual(item.UniqueID, [.. Wanting(item)], target);
    }

    /// <summary>No place has taken a thing from the bag that was let go over something.</summary>
    internal void Answer(HiddenObjects thing, SceneObject target)
    {
        if (target.GetInParents<Canvas>() is not null) return; // It was only put back.
        if (Own(thing.UniqueID, target) is { } own) Say(own);
        else AnswerAsUsual(thing.UniqueID, [.. Wanting(thing)], target);
    }

    string? Own(int item, SceneObject target, int? other = null) => Answers.Find(answer => answer.IsFor(item, target, other) && Holds(answer))?.Says;

    bool Holds(ItemAnswer answer) => (answer.After == -1 || BaseLevelManager.IsClueDone(answer.After)) && !BaseLevelManager.IsClueDone(answer.Until);

    void Say(string text) => BaseLevelManager.ShowAlphaText(text);

    // Two that belong together meet in the inner panel of one of them.
    bool MeetsIn(InventoryObjects owner, InventoryObjects item) =>
        owner.HasInnerPanel && BaseLevelManager.InnerPanelManager.FindInnerPanel(owner.InnerPanelIDToOpen) is { } panel
            && Wanting(item).Any(place => place.IsBelow(panel.InnerPanel));

    void AnswerAsUsual(int item, List<SceneObject> wanting, SceneObject target)
    {
        if (BaseLevelManager.AlphaTextManager.Alive()?.SaidAt == Stage.Time.Now) return;
        if (wanting.Exists(target.IsBelow)) Say(NotYet);
        else if (IsWayCloser(wanting, target)) Say(Closer);
        else Say(OwnFurtherIn(item, target) ?? Refusals[refused++ % Refusals.Length]);
    }

    /// <summary>Whether a tap on something shows from nearer where an item is wanted.</summary>
    internal bool LeadsCloser(InventoryObjects item, SceneObject target) => target.GetInParents<InventorySlot>()?.InventoryObject is { } other
        ? MeetsIn(other, item)
        : IsWayCloser([.. Wanting(item)], target);

    /// <summary>Whether a tap on something opens a view in which the item is wanted, or one view further in.</summary>
    bool IsWayCloser(List<SceneObject> wanting, SceneObject target)
    {
        bool TakesIt(SceneObject view) => wanting.Exists(place => place.IsBelow(view));
        return Ways.Any(way => target.IsBelow(way.Trigger.Object)
            && (TakesIt(way.View) || Ways.Any(next => next.Trigger.Object.IsBelow(way.View) && TakesIt(next.View))));
    }

    /// <summary>What the level says when the item is tried in the close-up of a place.</summary>
    string? OwnFurtherIn(int item, SceneObject target)
    {
        var views = Ways.Where(way => target.IsBelow(way.Trigger.Object)).Select(way => way.View).ToList();
        return Answers.Find(answer => views.Exists(view => answer.IsFor(item, view)) && Holds(answer))?.Says;
    }

    /// <summary>What can be tapped to see something from nearer, and what that shows.</summary>
    IEnumerable<(Button Trigger, SceneObject View)> Ways =>
    [
        .. from shot in BaseLevelManager.ZoomShotManager.ZoomShots where shot.CanClick select (shot.TriggerButton, shot.ZoomShotObject),
        .. from panel in BaseLevelManager.InnerPanelManager.InnerPanels where panel is { CanClick: true, TriggerButton: not null } select (panel.TriggerButton!, panel.InnerPanel),
    ];

    /// <summary>The places that take an item, now or later.</summary>
    IEnumerable<SceneObject> Wanting(InventoryObjects item) =>
        from animation in BaseLevelManager.AnimationManager.Animations
        where animation.AnimationsControllerScript != null && animation.WaitsFor(item.UniqueID)
        select animation.AnimationsControllerScript!.Object;

    IEnumerable<SceneObject> Wanting(HiddenObjects thing) =>
        from place in Stage.Find.All<HiddenObjectItemPlayAnimation>(hiddenToo: true) where place.Animations.WaitsFor(thing.UniqueID) select place.Object;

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
