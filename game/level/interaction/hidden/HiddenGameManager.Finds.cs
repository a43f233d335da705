using Zeza.Engine;

namespace Zeza_Common;

// A find flies out of the picture into its slot; with the last one the next group, or the end, comes.
public partial class HiddenGameManager
{
    const float Leg = 0.5f, Swell = 1.5f, Settled = 1.1f;
    static readonly Vec Middle = new(0, 1);

    readonly Dictionary<HiddenGameObjects, (Vec At, Vec Scale)> homes = [];

    /// <summary>A thing was found.</summary>
    /// <param name="index">Its place in the game's list.</param>
    public void OnHiddenObjectCollected(int index)
    {
        if (index < 0 || index >= HiddenGameObjects.Count) return;
        FlyToSlot(HiddenGameObjects[index]);
        Count();
    }

    /// <summary>A thing of the present group was found.</summary>
    /// <param name="index">Its place in the group.</param>
    public void OnHiddenObjectSplitCollected(int index)
    {
        if (CurrentSplit >= HiddenGameSplits.Count) return;
        var group = HiddenGameSplits[CurrentSplit];
        if (index < 0 || index >= group.HiddenGameObjectIndex.Count) return;
        group.collectCount++;
        FlyToSlot(HiddenGameObjects[group.HiddenGameObjectIndex[index]]);
        if (group.collectCount == group.HiddenGameObjectIndex.Count) After(Settled, OnCurrentSplitCompleted);
        Count();
    }

    void Count()
    {
        CurrentCount++;
        PlaySound(1);
        HideHintGameObject();
        After(Settled, CheckAllHiddenGameObjectCollected);
    }

    void FlyToSlot(HiddenGameObjects found)
    {
        var thing = found.HiddenGameObject;
        homes.TryAdd(found, (thing.At, thing.Scale));
        SetFindable(found, false);
        thing.ToFront();
        thing.ScaleTo(thing.Scale.X * Swell, Leg);
        thing.MoveTo(Middle, Leg).With(Ease.InFlash).Then(() =>
        {
            LetTapsThrough(thing, true);
            thing.MoveTo(found.SlotGameObject.WorldAt, Leg).With(Ease.InFlash).Then(() => PutInSlot(found));
        });
    }

    // Only once it has left its place: the second tap of a double click is no miss.
    static void LetTapsThrough(SceneObject thing, bool value) => (thing.Get<Group>() ?? thing.Add<Group>()).TakesHits = !value;

    static void PutInSlot(HiddenGameObjects found)
    {
        found.HiddenGameObject.Hide();
        found.SlotGameObject.Show();
    }

    static void SetFindable(HiddenGameObjects thing, bool value) => thing.HiddenGameObject.Get<Button>()?.Interactable = value;

    public void OnCurrentSplitCompleted()
    {
        foreach (var thing in InSplit(CurrentSplit)) thing.AlphaSlotObject.Hide();
        CurrentSplit++;
        OfferSplit();
    }

    // Behind the last group nothing is left to offer.
    void OfferSplit()
    {
        foreach (var thing in InSplit(CurrentSplit))
        {
            SetLater(thing, false);
            SetFindable(thing, true);
        }
        HiddenGameSplits.ElementAtOrDefault(CurrentSplit)?.OnOffered.Raise();
    }

    IEnumerable<HiddenGameObjects> InSplit(int split) =>
        split < HiddenGameSplits.Count ? HiddenGameSplits[split].HiddenGameObjectIndex.Select(i => HiddenGameObjects[i]) : [];

    /// <summary>Takes a find out of the level's record, without a word.</summary>
    public void LoadOnObjectCollected(int index)
    {
        PutBack(HiddenGameObjects[index]);
        CurrentCount++;
    }

    void PutBack(HiddenGameObjects found)
    {
        PutInSlot(found);
        BaseHiddenGameHintManager.Alive()?.OnFound(found.HiddenGameObject);
    }

    /// <summary>Takes a find out of the level's record; the groups come in their order.</summary>
    public void LoadOnSplitObjectCollected(int index, int splitIndex)
    {
        var group = HiddenGameSplits[splitIndex];
        group.collectCount++;
        PutBack(HiddenGameObjects[group.HiddenGameObjectIndex[index]]);
        if (group.collectCount == group.HiddenGameObjectIndex.Count)
        {
            foreach (var thing in InSplit(splitIndex)) thing.AlphaSlotObject.Hide();
            CurrentSplit++;
            OfferSplit();
        }
        CurrentCount++;
    }

    /// <summary>Everything is to be found again.</summary>
    public void HiddenGameReset()
    {
        HideHintGameObject();
        CancelCalls();
        CurrentCount = CurrentSplit = 0;
        SetSearching(true);
        foreach (var group in HiddenGameSplits) group.collectCount = 0;
        foreach (var thing in HiddenGameObjects)
        {
            Stage.Tweens.KillOf(thing.HiddenGameObject);
            if (homes.TryGetValue(thing, out var home))
            {
                (thing.HiddenGameObject.At, thing.HiddenGameObject.Scale) = home;
                LetTapsThrough(thing.HiddenGameObject, false);
            }
            thing.HiddenGameObject.Show();
            thing.SlotGameObject.Hide();
            SetLater(thing, HasSplits);
            SetFindable(thing, !HasSplits);
        }
        if (HasSplits) OfferSplit();
    }
}
