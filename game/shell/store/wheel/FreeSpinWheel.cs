using UTF;

namespace Orun_Plix;

/// <summary>The wheel that pays gold for each of the day's free spins.</summary>
public sealed partial class FreeSpinWheel : ListeningComponent
{
    protected override void OnShown() { }

    public void OpenFreeSpinWheel() => OpenFreeSpinWheelCallBack(null);

    /// <summary>Opens the page if the connection is good, and tells whether it was.</summary>
    public void OpenFreeSpinWheelCallBack(Action<bool>? action) => Connection.Check(this, good =>
    {
        if (good) Object.Show();
        action?.Invoke(good);
    });

    public void CloseSpinWheel() => Object.Hide();
}
