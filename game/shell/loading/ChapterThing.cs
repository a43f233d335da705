using UTF;
using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>Lets its picture show the lost thing of the chapter that is open.</summary>
public sealed class ChapterThing : Component
{
    Tween? trembling;

    static Chapter Chapter => Chapter.All[(int)DataManager.Instance.gameData.CurrentLevelCategory];

    protected override void OnEnabled() => Get<Picture>()?.Image = Stage.Images.Load(Chapter.Thing);

    /// <summary>The thing answers who taps it, in its own way.</summary>
    public void Answer()
    {
        PageSounds.Play(Chapter.ThingSound);
        trembling?.Finish();
        trembling = Object.ShakeTurn(3, 0.8f);
    }
}
