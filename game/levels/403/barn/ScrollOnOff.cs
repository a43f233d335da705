using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_403;

/// <summary>Lets one key show a thing and hide it again.</summary>
public sealed class ScrollOnOff : Component
{
    public void ObjectOnOff(SceneObject obj) => obj.Shown = !obj.Shown;
}
