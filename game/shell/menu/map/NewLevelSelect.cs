using UTF;
using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>The lamp of one level on the map, with the stones that lead on from it.</summary>
public sealed class NewLevelSelect : Component
{
    const float Even = 30;

    public required LevelSpriteSO Sprites;
    public required Button btn;
    public required Picture slotImg;
    public required Label LevelNumberText;
    public required SceneObject StarObject, CurrentLevelAnim;
    public required List<SceneObject> Stars;
    public required AddressableDownloadProgress downloadProgress;

    /// <summary>Tells how much is done of a level that waits to be finished.</summary>
    public required SceneObject HalfDone;
    public required Label HalfDoneText;

    /// <summary>The stones: dark, and glowing once the level is done.</summary>
    public required Picture line, line1;

    bool isLast;

    /// <summary>The level's number through all chapters.</summary>
    public int level { get; private set; }
    public int currentlevelState { get; private set; }

    /// <param name="toNext">The way to the next mark; none from the last.</param>
    internal void SetUp(Chapter chapter, int index, Vec? toNext)
    {
        level = chapter.FirstLevel + index;
        LevelNumberText.Text = $"{index + 1}";
        isLast = toNext is null;
        downloadProgress.Object.Shown = Chapter.IsLevelOut(level);
        if (downloadProgress.Object.Shown) downloadProgress.SetCurrentCategoryLevel(chapter.Category, level);
        if (toNext is not { } way) return;
        string stones = MathF.Abs(way.Y) < Even ? "art/ui/land.svg#steps-even" : "art/ui/land.svg#steps";
        Lay(line, stones);
        Lay(line1, stones + "-lit");

        void Lay(Picture picture, string image)
        {
            picture.Image = Stage.Images.Load(image);
            picture.UseNativeSize();
            picture.Object.At = way / 2;
            picture.Object.Scale = new Vec(way.Y < 0 ? -1 : 1, 1); // drawn uphill
        }
    }

    public void NewUpdateLevels(int state, int stars, bool isCurrent)
    {
        currentlevelState = state;
        bool isOut = Chapter.IsLevelOut(level), done = state == UtilityData.COMPLETED_STATE, locked = state == UtilityData.LOCK_STATE;
        HalfDone.Shown = isOut && state == UtilityData.CURRENTLY_PLAYING_STATE;
        if (HalfDone.Shown) HalfDoneText.Text = $"{SaveManager.PercentOf(Chapter.OfLevel(level)!.Category, level)}%";
        if (isCurrent && !locked) state = UtilityData.RESUME_STATE;
        slotImg.Image = isOut ? Sprites.Of(state) : Sprites.wrappedSprite;
        LevelNumberText.Object.Alpha = isOut && !locked ? 1 : 0.75f;
        CurrentLevelAnim.Shown = isOut && state == UtilityData.RESUME_STATE;
        StarObject.Shown = !locked;
        Stars.ShowFirst(stars);
        line.Object.Shown = !isLast && !done;
        line1.Object.Shown = !isLast && done;
    }
}
