/*
 * Plays the level "Clock" headless, without the surrounding game, and checks the level's own
 * question and store pages through scripted steps. A yes that can't be paid must lead to a second
 * question and then to the store, and one that can be paid takes the gold and closes the question.
 */
using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tests;

/// <summary>The pages of a level that is played without the game around it, whose texts are their keys.</summary>
public sealed class OwnPagesTests : IDisposable
{
    readonly Stage stage = new(new StageOptions { Headless = true, DataFolder = Directory.CreateTempSubdirectory("zeza-game-").FullName });

    public void Dispose()
    {
        // The stage goes first, as it works with the folder that is then deleted.
        stage.Dispose();
        Directory.Delete(stage.Options.DataFolder, recursive: true);
    }

    [Fact]
    public void Whose_yes_cant_be_paid_is_asked_whether_he_wants_to_the_store()
    {
        stage.Content.AddFolder(Path.Combine(stage.Options.ContentFolder, "..", "tests", "game", "level", "content"));
        var player = new Headless(stage);
        player.Open("Clock");
        Do("tap #hud/letter/close; wait 1; tap #speech/skip; wait 2");
        var game = stage.Find.First<ZezaGameManager>()!;
        var wallet = game.ZezaDataManager.ZezaGameData;

        (wallet.SkipCount, wallet.GoldCoinCount) = (0, 4);
        // The skip costs 5 and there are 4 gold coins and no skip tickets, so the first yes
        // changes the question to Level_Store and the second opens the store.
        game.OnClickSolvingSkip(1);
        Do("wait 0.5; text question/t-yes Level_Yes; tap question/yes; wait 0.5; text question/t-yes Level_Store; tap question/yes; wait 0.5");
        Assert.True(game.ZezaStorePage.Object.ShownInScene);
        game.ZezaStorePage.CloseStorePage();

        // Exactly the price is enough: the question disappears and 0 coins are left.
        wallet.GoldCoinCount = 5;
        game.OnClickSolvingSkip(1);
        Do("wait 0.5; text question/t-yes Level_Yes; tap question/yes; wait 0.5; hidden question/yes");
        Assert.Equal(0, wallet.GoldCoinCount);

        void Do(string steps) => new Steps(player).Do(steps);
    }
}
