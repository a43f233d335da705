namespace Zeza_Common.Zeza_Level_415;

/// <summary>Five ladybirds asleep around a thimble: a tap wakes each, gently.</summary>
public sealed class BugSolving_415 : ClickAll
{
    protected override PuzzleSound? Silent => PuzzleSound.Press;
}
