using Zeza.Engine;

namespace Zeza_Common;

/// <summary>The things in the bag of a level that has one.</summary>
public class BaseHiddenObjectManager : Component
{
    public BaseLevelManager BaseLevelManager = null!;

    public void AddAllHiddenObjectToUI() => throw new NotImplementedException();
    public void AddHiddenObjectToUI(int index) => throw new NotImplementedException();
    public void RemoveHiddenObjectFromUI(int index) => throw new NotImplementedException();
    public void RemoveAllHiddenObjectFromUI() => throw new NotImplementedException();
}
