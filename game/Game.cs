using System.Security.Cryptography;
using Orun_Plix;
using UTF;
using Zeza.Engine;
using Zeza_Common;

namespace Zeza;

/// <summary>Sets up a stage to play this game: with a window, in a test or for a tool.</summary>
public static class Game
{
    public const string FirstScene = UtilityData.PlixAnimationPage;

    /// <summary>What the first scene leads to.</summary>
    public const string SecondScene = UtilityData.newMainMenuSceneName;

    /// <summary>What the game begins with: the first scene, or a page before it while another program holds the player's files.</summary>
    public static string Entrance(Stage stage) => stage.Files.FindHeld(DataManager.StartFiles) is null ? FirstScene : "HeldFile";

    /// <param name="scene">What will be opened; it is read while all else is made ready.</param>
    public static Stage Begin(StageOptions options, string? scene = null)
    {
        // What takes long to load begins at once, each on a core of its own.
        var types = Task.Run(() => ComponentTypes.Register(typeof(Game).Assembly));
        _ = Task.Run(() => SHA256.HashData([]));
        var stage = new Stage(options);
        // Elsewhere a folder may look like a word.
        stage.Device.CarrierTo = address => MeetingPlace.Has(address) ? FriendsCarrier.To(address) : null;
        types.Wait();
        if (scene is not null) stage.Scenes.Expect(scene);
        RecordFile.WarmUp();
        stage.Sounds.TextOf = LocalizationManager.Localize;
        // Until the player's records tell another one.
        var language = LanguageTags.Find(stage.Device.Language);
        LocalizationManager.Load((int)language + 1);
        LocalizationManager.Language = language.ToString();
        return stage;
    }
}
