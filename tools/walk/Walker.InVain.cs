using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tools;

// Whoever keeps a diary also asks about everything, hears what a level says to those who try an item in vain, and sees what helps those who do nothing.
internal sealed partial class Walker
{
    // Bag and bar are where they should be after that.
    const float Slide = 0.6f;

    // What helps those who find nothing comes every six seconds at the latest.
    const float Puzzled = 6.5f;

    // A line that was seen for less than a second is said again.
    const float Read = 1.1f;

    readonly List<string> answered = [];
    readonly HashSet<(string Thing, string Text)> asked = [];

    bool IsCurious => Diary is not null && way.Solves && !SomebodySpeaks;

    bool HasMoreToSay(string text) => answered.Count(said => said == text) < text.Split('+').Length;

    /// <summary>Drags something from the bar or the bag to where the level has words of its own for that, if it hasn't said them all yet.</summary>
    bool TryInVain()
    {
        if (!IsCurious) return false;
        var tries =
            from answers in now.All<ItemAnswers>()
            let carried = answers.Object.GetInChildren<IUsable>().Where(thing => thing is InventorySlot or HiddenObjectItem).ToList()
            from answer in answers.Answers
            where HasMoreToSay(answer.Says)
            from thing in carried
            from place in answer.On.Concat(carried.Select(ObjectOf))
            where answers.Answers.Find(other => IsFor(other, thing, place)) == answer && !IsWanted(thing, place) && Try(ObjectOf(thing), place)
            select answer.Says;
        if (tries.FirstOrDefault() is not { } says) return false;
        answered.Add(says);
        return true;
    }

    /// <summary>Taps all things here that only speak, each until it has said everything; what others have said before it, it says once more.</summary>
    bool AskAbout()
    {
        int before = answered.Count;
        foreach (var thing in now.All<OnClickShowText>())
            while (IsCurious && thing is { CanShowText: true, Text: not "" and var text, Object.Path: var path }
                && (HasMoreToSay(text) || !asked.Contains((path, text))) && PlaceOf(thing) is { } at)
            {
                Note($"asks about {Teller.Briefly(path)}");
                asked.Add((path, text));
                Player.Tap(at);
                answered.Add(text);
                Player.Play(Read);
            }
        return answered.Count > before;
    }

    Vec? PlaceOf(OnClickShowText thing) =>
        thing.Object.GetAll<IClickable>().Count() == 1 && now.Finder.Reach(thing.Object) is { } at && now.Finder.Listener<IClickable>(at) == thing.Object ? at : null;

    bool IsFor(ItemAnswer answer, IUsable thing, SceneObject place) =>
        (answer.After == -1 || Hub.IsClueDone(answer.After)) && !Hub.IsClueDone(answer.Until)
        && (answer.Items.Count == 0 || answer.Items.Contains(thing.UniqueID))
        && (place.Get<IUsable>() is { } other ? other != thing && answer.OnItems.Contains(other.UniqueID) : answer.On.Exists(place.IsBelow));

    bool IsWanted(IUsable thing, SceneObject place)
    {
        bool Takes(Animations animations, SceneObject there) => (there.IsBelow(place) || place.IsBelow(there))
            && animations.AnimationTypes.Exists(step => step.CanDragDrop && step.InventoryUniqueID == thing.UniqueID);
        return thing is HiddenObjectItem
            ? now.All<HiddenObjectItemPlayAnimation>().Any(taker => Takes(taker.Animations, taker.Object))
            : Hub.AnimationManager.Animations.Exists(taker => taker.AnimationsControllerScript is { } there && Takes(taker, there.Object));
    }

    bool Try(SceneObject thing, SceneObject place)
    {
        if (now.Finder.Reach(place) is null) return false;
        if (thing.Get<InventorySlot>() is { } slot) Hub.InventoryManager!.ShowSlot(slot);
        else if (thing.GetInParents<HiddenObjectBagManager>() is { IsOpen: false } bag) now.TryTap(bag.OpenCloseBagButton);
        Player.Play(Slide);
        if (now.Finder.Reach(thing) is not { } from || now.Finder.Reach(place) is not { } to) return false;
        Note($"{thing.Name} in vain on {place.Name}");
        Drag(from, to, fromBar: true);
        return true;
    }

    static SceneObject ObjectOf(IUsable thing) => ((Component)thing).Object;

    void LookOn(string game)
    {
        if (Diary is null || !way.Solves) return;
        Note($"{game}: {LooksOn}");
        Player.Play(Puzzled);
    }
}
