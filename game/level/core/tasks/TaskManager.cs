using Zeza.Engine;

namespace Zeza_Common;

/// <summary>What the player has to do next, told by the level's phone.</summary>
public partial class TaskManager : Component
{
    public BaseLevelManager BaseLevelManager = null!;

    public void LoadTaskSaveData() => throw new NotImplementedException();
}
