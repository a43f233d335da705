/*
 * Fills a card from its Game each time it is enabled, so Game must be set before that. Refresh can
 * also be called alone, to bring the count and the buttons up to date when progress or the
 * download has changed.
 */
using UTF;
using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>A mini game on its shelf: its count, and whether it is kept on this device.</summary>
public sealed class OfflineGameStatus : Component
{
    public required Button Button, DownloadBtn, DeleteBtn;
    public required Picture Picture;
    public required LocalizeText Title;
    public required Label CountText;
    public required SceneObject Counts, offlineObj;
    public required EarnedCoinsDownloadProgressUpdater downloadUpdater;

    public MiniGameCard Game { get; internal set; } = null!;

    protected override void OnEnabled()
    {
        Picture.Image = Stage.Images.Load(Game.Picture);
        Title.LocalizationKey = Game.TitleKey;
        downloadUpdater.gameIndex = Game.gameIndex;
        Refresh();
    }

    public void Refresh()
    {
        // A game with no levels would read 0/0, so its count is hidden.
        var (completed, total) = Game.Levels;
        (CountText.Text, Counts.Shown) = ($"{completed}/{total}", total > 0);
        bool isHere = Game.IsHere;
        // Download and delete exclude each other: one of the two is shown, by whether the game is
        // here.
        offlineObj.Shown = DeleteBtn.Object.Shown = isHere;
        DownloadBtn.Object.Shown = !isHere;
    }
}
