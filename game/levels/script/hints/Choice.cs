namespace Zeza_Common;

/// <summary>Marks what a hint's rule does as no more than choosing a clue, which may be tried out to learn the hint's price.</summary>
sealed class Choice(Action choose)
{
    public static Action Of(Action choose) => new Choice(choose).Choose;

    /// <summary>Leaves out whatever else is joined to them: it would show or keep something.</summary>
    public static void DoOnlyChoicesOf(Action actions)
    {
        foreach (var action in Delegate.EnumerateInvocationList(actions))
            if (action.Target is Choice) action();
    }

    void Choose() => choose();
}
