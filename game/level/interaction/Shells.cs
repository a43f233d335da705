using Zeza.Engine;

namespace Zeza_Common;

// What the level's core already uses of classes that are still being written. Whoever writes one of them deletes it here.
#pragma warning disable CS0649, CS0067
public class BaseHiddenGameHintManager : Component
{
    public void HideHintGameObject() => throw new NotImplementedException();
    public void OnHint() => throw new NotImplementedException();
}
