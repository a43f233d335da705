namespace Orun_Plix;

/// <summary>The pig that gives a reward for each so many stars.</summary>
public sealed class PiggyBank : ListeningComponent
{
    protected override void OnShown() { }

    public void OpenPiggyBank() => Object.Show();
    public void ClosePiggyBank() => Object.Hide();
}
