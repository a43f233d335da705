using System.Collections;
using Zeza.Engine;

namespace Zeza_Common.Earned_Coins.P11;

/// <summary>The way of the finished road. Its children are the arrows in their order, and light up one by one.</summary>
public sealed class Hint : Component
{
    static readonly Colour hintColor = new(0, 240 / 255f, 1, 0.2f);

    public float timeStep = 0.1f;

    public bool isHintShowed { get; private set; }
    public SceneObject? FirstArrow => Object.Children.FirstOrDefault();

    protected override void OnCreated()
    {
        foreach (var arrow in Object.Children) arrow.Hide();
    }

    public void ShowHintPath()
    {
        isHintShowed = true;
        StartRoutine(LightUp());
    }

    /// <summary>Nothing is to be done: each level brings a way of its own, which begins dark.</summary>
    public void reset() { }

    IEnumerator LightUp()
    {
        foreach (var arrow in Object.Children)
        {
            yield return Wait.Seconds(timeStep);
            foreach (var picture in arrow.GetInChildren<Picture>(hiddenToo: true)) picture.Colour = hintColor;
            arrow.Show();
        }
    }
}
