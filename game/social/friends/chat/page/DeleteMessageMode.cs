using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Gives every bubble a key that deletes it, in place of the field to write in.</summary>
public sealed class DeleteMessageMode : Component
{
    public required MessageContainer Container;
    public required SceneObject DeleteMessageArea, SendMessageArea;

    public void SetActive(bool value)
    {
        (DeleteMessageArea.Shown, SendMessageArea.Shown) = (value, !value);
        Container.SetDeleting(value);
    }

    public void Switch() => SetActive(!DeleteMessageArea.Shown);
}
