namespace UTF;

// Scenes, files, and what is looked for by name.
public static partial class UtilityData
{
    public const string PlixAnimationPage = "PlixAnimation"; // the first scene
    public const string newMainMenuSceneName = "NewMainMenu";
    public const string newMainMenu = newMainMenuSceneName;
    public const string popSceneName = "PopUpScene"; // opened over others
    public const string congratulationPage = "CongratulationPage";
    public const string sceneName = "Zeza_"; // and the level's number

    public const string LOADINGBARANIMATIONCLIPNAME = "Loading Bar";
    public const string musicMixer = "Music";
    public const string sfxMixer = "SFX";

    public const string maincontainerCsv = "Zeza_Common"; // the texts that all levels share
    public const string LOCALIZATION_FOLDER = "Localization"; // of downloaded texts
    public const string LOCALIZATION_FILE_NAME = "localization_assetbundle_level_"; // and the level's number
    public const string commonAssetsKey = "Assets/Zeza/All Common/Sprites/Inventory UI/Inventory UI.png"; // what all levels share
    public const string fullPromotionAssetBundleName = "FullPromotion";

    // The cloud's saved games
    public const string onlineSaveFileName = "TidsOfEmbereSavedFile";
    public const string onlineLevelDataSaveFileName = "MirkfallLevelDataSaveFile";
    public const string onlineLevelHintSaveFileName = "TidsOfEmbereLevelHintSavedFile";

    public const string analytics_type = "TYPE"; // parameter of many events
}
