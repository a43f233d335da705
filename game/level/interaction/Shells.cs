using Zeza.Engine;

namespace Zeza_Common;

// What the level's core already uses of classes that are still being written. Whoever writes one of them deletes it here.
#pragma warning disable CS0649, CS0067
public class AnimationManager : Component
{
    public BaseLevelManager BaseLevelManager = null!;
    public void SetUpAnimationManager() => throw new NotImplementedException();
    public void LoadAnimationSaveData() => throw new NotImplementedException();
}

public class InventoryObjectManager : Component
{
    public BaseLevelManager BaseLevelManager = null!;
    public void SetUpInventoryObjectManager() => throw new NotImplementedException();
    public void LoadInventoryObjectSaveData() => throw new NotImplementedException();
}

public class InventoryManager : Component;

public class BaseHiddenObjectManager : Component
{
    public BaseLevelManager BaseLevelManager = null!;
}

public class BaseHiddenGameHintManager : Component
{
    public void HideHintGameObject() => throw new NotImplementedException();
    public void OnHint() => throw new NotImplementedException();
}
