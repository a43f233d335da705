/*
 * Keeps a level's silver coins and keys out of sight until they may be picked up, and records
 * which were taken. Creation and start both hide everything; start may then lay out what this
 * level's entry in the chapter's silver record doesn't list. Collecting writes the ID into that
 * record, hides the button, raises the balance and lets the Purse, if the stage has one, play the
 * flight.
 */
using Zeza.Engine;

namespace Zeza_Common;

/// <summary>The silver coins and keys that lie about in a level. They begin hidden; the scene shows them when it is time, unless they lie there from the start.</summary>
public class SilverManager : LevelPart
{
    /// <summary>Whether all silver that the player hasn't had lies in its places as soon as the level begins.</summary>
    public bool FromTheStart;

    public List<SilverCoin> SilverCoins = [];
    public List<SilverKey> SilverKeys = [];

    Purse? Purse => Stage.Find.First<Purse>();
    ZezaGameManager GameManager => BaseLevelManager.MainContainerLevelManager.GameManager;

    protected override void OnCreated() => OnLevelRewarded();

    protected override void OnStarted()
    {
        // Hiding comes first because LayOut only shows: silver that was already taken stays hidden
        // simply by being passed over.
        OnLevelRewarded();
        if (FromTheStart && LevelRun.Current is { IsSaved: true } && !GameManager.OnLevelRewarded()) LayOut();
    }

    void LayOut()
    {
        // IsTaken reads the record in memory, so the chapter's file has to be loaded first. With
        // values [1, 3] for this level, coin 2 is shown while 1 and 3 stay hidden.
        SaveManager.LoadSilverManagerData(BaseLevelManager.GetFolderName());
        foreach (var coin in SilverCoins)
            if (!IsTaken(SaveManager.LevelSilverManagerData.JSONCoins, coin.ID)) coin.SilverCoinButton.Alive()?.Object.Show();
        foreach (var key in SilverKeys)
            if (!IsTaken(SaveManager.LevelSilverManagerData.JSONKeys, key.ID)) key.SilverKeyButton.Alive()?.Object.Show();
    }

    bool IsTaken(List<JSONSilverManagerData> list, int id) =>
        list.Exists(entry => entry.key == BaseLevelManager.CurrentLevelName && entry.values.Contains(id));

    /// <summary>Hides all silver: the player has had it.</summary>
    public void OnLevelRewarded()
    {
        foreach (var coin in SilverCoins) coin.SilverCoinButton.Alive()?.Object.Hide();
        foreach (var key in SilverKeys) key.SilverKeyButton.Alive()?.Object.Hide();
    }

    /// <summary>
    /// An unknown ID gives a default struct whose button is null, and OnCollectSilverCoin then
    /// returns before anything is recorded or paid.
    /// </summary>
    public SilverCoin FindSilverCoin(int coinID) => SilverCoins.Find(coin => coin.ID == coinID);
    public SilverKey FindSilverKey(int keyID) => SilverKeys.Find(key => key.ID == keyID);

    public void OnCollectSilverCoin(int coinID)
    {
        var coin = FindSilverCoin(coinID);
        if (coin.SilverCoinButton.Alive() is not { } button) return;
        AddSilverCoinData(coinID);
        button.Object.Hide();
        GameManager.OnAddSilverCoinCount(coin.SilverCoinAmount, coin.ShowEffect);
        // Must follow the raised balance: the Purse first shows the balance less this amount, then
        // the full balance when the flight lands.
        Purse?.TakeCoins(button.Object, coin.SilverCoinAmount);
    }

    public void OnCollectSilverKey(int keyID)
    {
        var key = FindSilverKey(keyID);
        if (key.SilverKeyButton.Alive() is not { } button) return;
        AddSilverKeyData(keyID);
        button.Object.Hide();
        GameManager.OnAddSilverKeyCount(key.SilverKeyAmount, key.ShowEffect);
        Purse?.TakeKeys(button.Object, key.SilverKeyAmount);
    }

    public void AddSilverCoinData(int coinID) => Note(record => record.JSONCoins, coinID);
    public void AddSilverKeyData(int keyID) => Note(record => record.JSONKeys, keyID);

    void Note(Func<LevelSilverManagerData, List<JSONSilverManagerData>> listOf, int id)
    {
        var (folder, level) = (BaseLevelManager.GetFolderName(), BaseLevelManager.CurrentLevelName);
        SaveManager.LoadSilverManagerData(folder);
        // Picked only after loading, since loading can put a new record in place of the one in
        // memory.
        var list = listOf(SaveManager.LevelSilverManagerData);
        // The entry is a struct, but its copy shares the values list, so the added ID is kept.
        // Coin 4 makes a new entry [4]; coin 7 then makes it [4, 7].
        if (list.FindIndex(entry => entry.key == level) is >= 0 and var index) list[index].values.Add(id);
        else list.Add(new JSONSilverManagerData { key = level, values = [id] });
        SaveManager.SaveSilverManagerData(folder);
    }
}
