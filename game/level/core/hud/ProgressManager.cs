using Zeza.Engine;

namespace Zeza_Common;

/// <summary>The bar that tells how much of a level is done.</summary>
public class ProgressManager : Component
{
    public BaseLevelManager BaseLevelManager = null!;

    /// <summary>Counts one more thing done, and saves it.</summary>
    public void SetProgressPercent() => throw new NotImplementedException();

    public void InitLevelProgress() => throw new NotImplementedException();
}
