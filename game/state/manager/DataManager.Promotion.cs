using UTF;
using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

// The other games of the house, of which the pause panel shows one at a time.
public sealed partial class DataManager
{
    public readonly string[] locaticationGameText = ["Zeza_C_B400", "Zeza_C_B401", "Zeza_C_B402", "Zeza_C_B403"];

    public Image? promoImg; // of the game that is promoted

    /// <summary>The frame on the pause panel; what holds it is shown with the first poster.</summary>
    public Picture? GamePauseFullPromotionImg;

    /// <summary>Says what kind of game the poster shows.</summary>
    public Label? gameTypeText;

    /// <summary>What stands under the poster that was chosen last.</summary>
    public string PromotionCaption { get; private set; } = "";

    /// <summary>The mark of this machine's store, and the pictures that are to show it.</summary>
    public Image? appStore;
    public List<Picture> appStoreImgChanger = [];

    /// <summary>Tells that there is something new.</summary>
    public SceneObject? notifyObj;

    public void StartAppStoreChanges() => appStoreImgChanger.ForEach(picture => picture.Image = appStore);
    public void TurnOffNotify() => notifyObj.Alive()?.Hide();

    /// <summary>Counts a start of the game towards the next promotion.</summary>
    public void CheckPromotion()
    {
        if (promoImg is null) return;
        if (gameData.promotionLvlCompletion[0] == 1) gameData.promotionLvlCompletion[1] = 1;
        if (gameData.promotionCondition == "100") gameData.promotionappClose++;
        SaveGameData();
    }

    void ShowPromotion()
    {
        if (GamePauseFullPromotionImg.Alive() is not { } frame) return;
        if (PosterWay.IsOpen) UpdateDownloadedFullPromotionImage(frame, shown => frame.Object.Parent!.Shown = shown);
        else frame.Object.Parent!.Hide();
    }

    /// <summary>Puts the next game's poster into a frame, and tells whether it could be shown: never to somebody who wants none unasked.</summary>
    public void UpdateDownloadedFullPromotionImage(Picture image, Action<bool> onComplete)
    {
        if (!UtilityData.MayAdvertise)
        {
            onComplete(false);
            return;
        }
        var name = GenerateSpriteName();
        SaveGameData();
        LoadOrDownloadSprite(name, image, onComplete);
    }

    /// <summary>The name of the next poster. The kinds take turns, and so do the games of each kind.</summary>
    public string GenerateSpriteName()
    {
        var turn = gameData.gamePromotion;
        var type = turn.currentType;
        ref int index = ref IndexOf(turn, type);
        var games = PromotedGames.Of(type);
        if (index >= games.Length) index = 0;
        var game = games[index];
        string name = $"{type}{index}.png";
        if (!File.Exists(localSpriteBundlePath))
        {
            Tell(UtilityData.defaultFullPromotionType); // no poster has come yet
            return name;
        }
        UtilityData.currentFullPromotionLink = game.Link;
        UtilityData.currentGameName = game.Name;
        UtilityData.defaultFullPromotionType = type;
        Log.Info("GameName " + UtilityData.currentGameName);
        Tell(type);
        index++;
        turn.currentType = GetNextType(type);
        return name;
    }

    static ref int IndexOf(GamePromotion turn, FullPromotionType type)
    {
        switch (type)
        {
            case FullPromotionType.NewReleaseGame: return ref turn.currentIndexNewReleaseGame;
            case FullPromotionType.RecommendedGame: return ref turn.currentIndexRecommendedGame;
            case FullPromotionType.TrendingGame: return ref turn.currentIndexTrendingGame;
            default: return ref turn.currentIndexLatestGame;
        }
    }

    public static FullPromotionType GetNextType(FullPromotionType type) =>
        type is >= FullPromotionType.LatestGame and < FullPromotionType.TrendingGame ? type + 1 : FullPromotionType.LatestGame;

    void Tell(FullPromotionType type)
    {
        PromotionCaption = LocalizationManager.Localize(locaticationGameText[(int)type]);
        gameTypeText.Alive()?.Text = PromotionCaption;
    }

    /// <summary>Leads to the game whose poster hangs on the pause panel, and lets this one go on.</summary>
    public void RedirectLink()
    {
        PosterWay.FollowLast();
        UtilityClass.FullPromotionName(UtilityData.currentGameName);
        CloseGamePause();
    }

    /// <summary>The same from the panel over a completed level.</summary>
    public void RedirectLinkCongratulations()
    {
        Links.Open(UtilityData.currentFullPromotionLinkCongratualtionPage);
        CloseGamePauseCongratulations();
    }
}
