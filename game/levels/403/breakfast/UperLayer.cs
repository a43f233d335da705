using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_403;

/// <summary>Lets the scene lay its object into another layer.</summary>
public sealed class UperLayer : Component
{
    /// <summary>It lies in the new parent as it lay in the old one.</summary>
    public void ParrentChanged(SceneObject parent) => Object.SetParent(parent, stay: false);
}
