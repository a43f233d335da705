using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Slides the talk aside, so that the keys come into sight that delete its bubbles, and takes the field to write in away.</summary>
public sealed class DeleteMessageMode : Component
{
    public required ScrollView Talk;
    public required SceneObject DeleteMessageArea, SendMessageArea;
    public float TransitionTime = 0.3f;

    public void SetActive(bool value)
    {
        (DeleteMessageArea.Shown, SendMessageArea.Shown) = (value, !value);
        Stage.Tweens.KillOf(this);
        this.Tween(() => Talk.HorizontalPlace, place => Talk.HorizontalPlace = place, value ? 1 : 0, TransitionTime).InRealTime();
    }

    public void Switch() => SetActive(!DeleteMessageArea.Shown);
}
