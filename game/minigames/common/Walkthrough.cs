using Orun_Plix;
using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Sells a level's solution once, and lets the hand show it move by move for as long as the player follows.</summary>
public sealed class Walkthrough : Component
{
    public required EarnedCoinsPuzzleManager Host;
    public required Hand Hand;

    /// <summary>The button, which shakes when the gold isn't enough.</summary>
    public required SceneObject Key;

    /// <summary>Its price, which is X0 once it is paid.</summary>
    public required Label PriceText;

    /// <summary>The preference that tells that a level was paid for; a * stands for its index.</summary>
    public required string Mark;
    public int PuzzleId, coinPerWalk = 5;

    readonly Queue<string> ahead = [];
    IReadOnlyList<string> solution = [];
    int level;
    string link = "";

    /// <summary>The move that the hand shows next, if it leads.</summary>
    public string? Next => ahead.TryPeek(out string? move) ? move : null;

    /// <summary>The game's own: where in the world a move begins and ends.</summary>
    public Func<string, (Vec From, Vec To)> Gesture { private get; set; } = _ => default;

    bool IsPaid => Stage.Prefs.Int(PaidKey(level)) > 0;

    /// <summary>A level begins; in the first one, the hand shows the first move unasked.</summary>
    public void Begin(int levelIndex, IReadOnlyList<string> moves, string address = "")
    {
        level = levelIndex;
        solution = moves;
        link = address;
        ShowPrice();
        Lead(moves.Take(level == 0 ? 1 : 0));
    }

    /// <summary>The button was pressed. A level that names a link has it opened; any other is set back and shown.</summary>
    public void Ask(Action setBack)
    {
        if (!IsPaid && !Pay()) return;
        if (link != "")
        {
            Host.LoadLink(link);
            return;
        }
        setBack();
        Lead(solution);
    }

    /// <summary>The player made a move; any but the one shown ends the lead.</summary>
    public void Made(string move)
    {
        Hand.Rest();
        if (Next == move) ahead.Dequeue();
        else ahead.Clear();
    }

    /// <summary>The board is at rest: the hand shows what comes next.</summary>
    public void ShowNext()
    {
        if (Next is not { } move) return;
        var (from, to) = Gesture(move);
        Hand.Drag(from, to);
    }

    public void Stop() => Lead([]);

    /// <summary>Makes a level's walkthrough free.</summary>
    public void Give(int levelIndex) => Stage.Prefs.Set(PaidKey(levelIndex), 1);

    /// <summary>Lets a level's walkthrough cost again.</summary>
    public void Forget(int levelIndex) => Stage.Prefs.Delete(PaidKey(levelIndex));

    string PaidKey(int levelIndex) => Mark.Replace("*", $"{levelIndex}");

    void Lead(IEnumerable<string> moves)
    {
        Hand.Rest();
        ahead.Clear();
        foreach (string move in moves) ahead.Enqueue(move);
        ShowNext();
    }

    void ShowPrice() => PriceText.Text = IsPaid ? "X0" : $"X{coinPerWalk}";

    bool Pay()
    {
        if (!Host.reduceCoinCountOfMini(coinPerWalk, PuzzleId))
        {
            Log.Info("store open");
            Key.Refuse();
            return false;
        }
        Give(level);
        PageSounds.Play("coins");
        ShowPrice();
        return true;
    }
}
