namespace Orun_Plix;

/// <summary>One thing that the pop-up page asks or tells.</summary>
/// <param name="Text">The key of its text.</param>
/// <param name="Sign">The piece of a drawing that hangs in the ring.</param>
/// <param name="OnYes">What the green button does; without it there is only one button, which closes the page.</param>
sealed record Question(string Text, string Sign, Action<PopUpPage>? OnYes = null)
{
    // The keys of the buttons' texts; none means no such button.
    public string? Yes { get; init; } = OnYes is null ? "PopUp_Good" : "Level_Yes";
    public string? No { get; init; } = OnYes is null ? null : "Level_No";

    /// <summary>What the other button, the cross and Escape do, if it is more than closing the page.</summary>
    public Action<PopUpPage>? OnNo { get; init; }

    /// <summary>What stands in the text in place of {0}.</summary>
    public Func<PopUpPage, object>? Value { get; init; }

    public Func<PopUpPage, (int Amount, Currency In)>? Price { get; init; }

    /// <summary>What it asks is better not done by mistake: the inviting button, and Enter, are those that leave all as it is.</summary>
    public bool IsWarning { get; init; }

    /// <summary>Its text says that nothing will be lost, which isn't true of a disk that takes nothing.</summary>
    public bool SaysAllIsKept { get; init; }

    /// <summary>Further answers, as round buttons under the text.</summary>
    public Way[] Ways { get; init; } = [];

    /// <summary>The poster of another game hangs beside it.</summary>
    public bool Promotes { get; init; }
}

/// <summary>A further answer to a question; it is offered only while it leads somewhere.</summary>
sealed record Way(string Text, string Sign, Action<PopUpPage> Go, Func<PopUpPage, bool>? IsOpen = null);
