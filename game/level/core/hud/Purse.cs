using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Shows found silver in a level without the shell: it flies from its place to a counter that comes for it.</summary>
public sealed class Purse : LevelPart
{
    const float FlightSeconds = 0.9f, StaySeconds = 2;

    Tween? flight;

    public required SceneObject Coins, Keys;
    public required Label CoinCount, KeyCount;
    public required Picture Token;

    ZezaGameManager GameManager => BaseLevelManager.MainContainerLevelManager.GameManager;

    internal void TakeCoins(SceneObject found, int amount) => Take(found, amount, Coins, CoinCount, GameManager.ZezaDataManager.GetSilverCoinCount);
    internal void TakeKeys(SceneObject found, int amount) => Take(found, amount, Keys, KeyCount, () => GameManager.ZezaDataManager.ZezaGameData.SilverKeyCount);

    void Take(SceneObject found, int amount, SceneObject counter, Label count, Func<int> balance)
    {
        if (GameManager.BaseGameManager is not null) return;
        flight?.Finish(); // What was found before may go to the other counter.
        CancelCalls(counter.Hide);
        counter.Show();
        count.Text = $"{balance() - amount}";
        (Token.Image, Token.Object.Size, Token.Object.WorldAt) = (found.Get<Picture>()?.Image, found.Size, found.WorldAt);
        Token.Object.Show();
        flight = Token.Object.MoveTo(counter.WorldAt, FlightSeconds).With(Ease.InBack).Then(() =>
        {
            Token.Object.Hide();
            count.Text = $"{balance()}";
            counter.Punch(0.15f, 0.09f, swings: 1);
            After(StaySeconds, counter.Hide);
        });
    }
}
