using UTF;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Lets its picture show the lost thing of the chapter that is open.</summary>
public sealed class ChapterThing : Component
{
    protected override void OnEnabled() =>
        Get<Picture>()?.Image = Stage.Images.Load(Chapter.All[(int)DataManager.Instance.gameData.CurrentLevelCategory].Thing);
}
