using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Answers every item that is tried in vain: with a line of the level's, with "closer" or "not yet" for a right idea, else with a refusal.</summary>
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
        if (BaseLevelManager.InventoryObjectManager.MadeOf(item) is not null) BaseLevelManager.InventoryObjectManager.OnClickInventoryItemInSlot(item);
        else if (Answers.Find(answer => answer.IsFor(item.UniqueID, target, other?.UniqueID) && Holds(answer)) is { } own) Say(own.Says);
        else if (other is not null) Combine(item, other);
        else if (item.HasInnerPanel) BaseLevelManager.InventoryObjectManager.OnClickInventoryItemInSlot(item);
        else if (BaseLevelManager.AlphaTextManager.Alive()?.SaidAt != Stage.Time.Now) AnswerAsUsual(item, target);
    }

    bool Holds(ItemAnswer answer) => (answer.After == -1 || BaseLevelManager.IsClueDone(answer.After)) && !BaseLevelManager.IsClueDone(answer.Until);

    void Say(string text) => BaseLevelManager.ShowAlphaText(text);

    // Two that belong together meet in the inner panel of one of them.
    void Combine(InventoryObjects item, InventoryObjects other)
    {
        var panel = PanelThatTakes(other, item) ?? PanelThatTakes(item, other);
        BaseLevelManager.InnerPanelManager.LookAt(panel);
        Say(panel is null ? NoPair : Closer);
    }

    InnerPanels? PanelThatTakes(InventoryObjects owner, InventoryObjects item) =>
        owner.HasInnerPanel && BaseLevelManager.InnerPanelManager.FindInnerPanel(owner.InnerPanelIDToOpen) is { } panel
            && Wanting(item).Any(thing => thing.IsBelow(panel.InnerPanel)) ? panel : null;

    void AnswerAsUsual(InventoryObjects item, SceneObject target)
    {
        if (Wanting(item).Any(target.IsBelow)) Say(NotYet);
        else if (WayCloser(item, target) is { } way)
        {
            way.Click();
            Say(Closer);
        }
        else if (OwnFurtherIn(item, target) is { } own)
        {
            own.Way.Click();
            Say(own.Answer.Says);
        }
        else Say(Refusals[refused++ % Refusals.Length]);
    }

    /// <summary>What opens the view of a place, if the item is wanted in there or one view further in.</summary>
    Button? WayCloser(InventoryObjects item, SceneObject target)
    {
        var wanting = Wanting(item).ToList();
        bool TakesIt(SceneObject view) => wanting.Exists(thing => thing.IsBelow(view));
        return Ways.FirstOrDefault(way => target.IsBelow(way.Trigger.Object)
            && (TakesIt(way.View) || Ways.Any(next => next.Trigger.Object.IsBelow(way.View) && TakesIt(next.View)))).Trigger;
    }

    /// <summary>What the level says when the item is tried in the close-up of a place.</summary>
    (Button Way, ItemAnswer Answer)? OwnFurtherIn(InventoryObjects item, SceneObject target)
    {
        foreach (var (trigger, view) in Ways.Where(way => target.IsBelow(way.Trigger.Object)))
            if (Answers.Find(answer => answer.IsFor(item.UniqueID, view) && Holds(answer)) is { } own) return (trigger, own);
        return null;
    }

    /// <summary>What can be tapped to see something from nearer, and what that shows.</summary>
    IEnumerable<(Button Trigger, SceneObject View)> Ways =>
    [
        .. from shot in BaseLevelManager.ZoomShotManager.ZoomShots where shot.CanClick select (shot.TriggerButton, shot.ZoomShotObject),
        .. from panel in BaseLevelManager.InnerPanelManager.InnerPanels where panel is { CanClick: true, TriggerButton: not null } select (panel.TriggerButton!, panel.InnerPanel),
    ];

    /// <summary>The things that take an item, now or later.</summary>
    IEnumerable<SceneObject> Wanting(InventoryObjects item) =>
        from animation in BaseLevelManager.AnimationManager.Animations
        where animation.AnimationsControllerScript != null && animation.AnimationTypes.Exists(step =>
            step is { IsDone: false, AnimationTriggerType: AnimationTriggerType.DragDrop } && step.InventoryUniqueID == item.UniqueID)
        select animation.AnimationsControllerScript!.Object;

    public override IEnumerable<string> Check()
    {
        foreach (var answer in Answers)
        {
            if (answer.On.Count + answer.OnItems.Count == 0) yield return $"{answer.Says} is said nowhere: it needs On or OnItems";
            foreach (int item in answer.Items.Concat(answer.OnItems))
                if (this.InScene<InventoryObjectManager>()?.FindInventoryObject(item) is null) yield return $"{answer.Says}: there is no item {item}";
            foreach (int clue in new[] { answer.After, answer.Until })
                if (!this.HasClue(clue)) yield return $"{answer.Says}: there is no clue {clue}";
        }
    }
}
