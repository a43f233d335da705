using System.Globalization;
using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_403;

/// <summary>Two dishes with the same thing under their lids.</summary>
public sealed class DishPair
{
    public List<MatchNumbers> Dishes = [];
    public SceneEvent OnFound = new();

    internal bool IsFound;
}

/// <summary>The buffet: the player lifts two lids, and what is alike goes onto the tray.</summary>
public sealed class CheckMatch : LevelPart
{
    const float LookSeconds = 1.6f;

    MatchNumbers? firstselect;

    public List<DishPair> Pairs = [];

    /// <summary>Has a thing to find for each pair, and two clues.</summary>
    public required HiddenGameManager Host;

    /// <summary>Shows how many pairs are left.</summary>
    public required Label nubercount;

    public int count => Pairs.Count(pair => !pair.IsFound);

    /// <summary>Judges a dish that the player has tapped.</summary>
    public void checkmatchtosolvefun(MatchNumbers dish)
    {
        if (dish == firstselect || Pairs[dish.currentNumbers - 1].IsFound) return;
        dish.Get<SoundSource>()?.Play(0);
        if (firstselect is null) CoverAll();
        dish.Uncover(true);
        if (firstselect is not { } first)
        {
            firstselect = dish;
            MarkClues();
            return;
        }
        firstselect = null;
        if (first.currentNumbers == dish.currentNumbers) Serve(dish);
        else After(LookSeconds, CoverAll);
        MarkClues();
    }

    void Serve(MatchNumbers dish)
    {
        int place = dish.currentNumbers - 1;
        var served = Host.HiddenGameObjects[place].HiddenGameObject;
        served.WorldAt = dish.Food.WorldAt;
        served.Show();
        Host.OnHiddenObjectCollected(place);
        Clear(Pairs[place]);
        Pairs[place].OnFound.Raise();
        if (count == 0) Host.CheckAllHiddenGameObjectCollected();
    }

    /// <summary>Takes a pair that was found in an earlier sitting off the buffet.</summary>
    public void PutBack(int pair)
    {
        Host.LoadOnObjectCollected(pair - 1);
        Clear(Pairs[pair - 1]);
        MarkClues();
    }

    void Clear(DishPair pair)
    {
        pair.IsFound = true;
        foreach (var dish in pair.Dishes) dish.Food.Shown = dish.Lid.Shown = false;
        nubercount.Text = count.ToString(CultureInfo.InvariantCulture);
    }

    void CoverAll()
    {
        CancelCalls(CoverAll);
        foreach (var dish in Pairs.Where(pair => !pair.IsFound).SelectMany(pair => pair.Dishes)) dish.Uncover(false);
    }

    void MarkClues()
    {
        var dishes = Pairs.SelectMany(pair => pair.Dishes.Select(dish => pair.IsFound || dish == firstselect));
        foreach (var (clue, isDone) in Host.BaseHiddenGameHintManager!.HintClueObjects.Zip(dishes)) clue.IsCompleted = isDone;
    }

    protected override void OnDisabled()
    {
        firstselect = null;
        CoverAll();
        MarkClues();
    }
}
