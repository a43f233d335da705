namespace Zeza_Common.Zeza_Level_399;

/// <summary>The depth meter: a keypad that waits for its clue, and tells of the right depth at once.</summary>
/// <remarks>It hides the namespace of the same name in this level: write <c>global::System</c>.</remarks>
public sealed class System : Keypad
{
    public System() => (CanPlay, maxTextLengh) = (false, 11);

    protected override float EndSeconds => 0;

    protected override void ShowWon()
    {
        base.ShowWon();
        Boxes.ForEach(box => box.Object.Hide());
    }
}
