using Orun_Plix;

namespace Zeza_Common;

// What the player owns. Adding changes this record only; removing asks the player's own wallet, whose new balance comes back.
public partial class ZezaDataManager
{
    public int GetGoldCoinCount() => ZezaGameData.GoldCoinCount;
    public int GetSilverCoinCount() => ZezaGameData.SilverCoinCount;
    public int GetHintCount() => ZezaGameData.HintCount;
    public int GetVideoCount() => ZezaGameData.VideoCount;
    public int GetSkipCount() => ZezaGameData.SkipCount;

    // The counters on the screen follow after some seconds.
    public void AddGoldCoinCount(int addGoldCoin, int delayTime) => Change(ref ZezaGameData.GoldCoinCount, addGoldCoin, delayTime);
    public void AddCoins(int addCoin, int delayTime) => AddGoldCoinCount(addCoin, delayTime);
    public void AddSilverCoinCount(int addSilverCoin, int delayTime) => Change(ref ZezaGameData.SilverCoinCount, addSilverCoin, delayTime);
    public void AddSilverKeyCount(int addSilverKey, int delayTime) => Change(ref ZezaGameData.SilverKeyCount, addSilverKey, delayTime);
    public void AddHintCount(int addHint, int delayTime) => Change(ref ZezaGameData.HintCount, addHint, delayTime);
    public void AddVideoCount(int addVideo, int delayTime) => Change(ref ZezaGameData.VideoCount, addVideo, delayTime);
    public void AddSkipCount(int addSkip, int delayTime) => Change(ref ZezaGameData.SkipCount, addSkip, delayTime);

    public void RemoveGoldCoinCount(int removeGoldCoin, int delayTime) =>
        Remove(ref ZezaGameData.GoldCoinCount, removeGoldCoin, delayTime, player => player.RemoveGoldCoinCount(removeGoldCoin, 0));

    public void RemoveCoins(int removeCoin, int delayTime) => RemoveGoldCoinCount(removeCoin, delayTime);

    public void RemoveSilverCoinCount(int removeSilverCoin, int delayTime) =>
        Remove(ref ZezaGameData.SilverCoinCount, removeSilverCoin, delayTime, player => player.RemoveSilverCoinCount(removeSilverCoin, 0));

    public void RemoveSilverKeyCount(int removeSilverKey, int delayTime) =>
        Remove(ref ZezaGameData.SilverKeyCount, removeSilverKey, delayTime, player => player.RemoveSilverKeyCount(removeSilverKey, 0));

    public void RemoveHintCount(int removeHint, int delayTime) =>
        Remove(ref ZezaGameData.HintCount, removeHint, delayTime, player => player.RemoveHintCount(removeHint, 0));

    public void RemoveVideoCount(int removeVideo, int delayTime) =>
        Remove(ref ZezaGameData.VideoCount, removeVideo, delayTime, player => player.RemoveVideoCount(removeVideo, 0));

    public void RemoveSkipCount(int removeSkip, int delayTime) =>
        Remove(ref ZezaGameData.SkipCount, removeSkip, delayTime, player => player.RemoveSkipCount(removeSkip, 0));

    void Remove(ref int counter, int count, int delayTime, Action<BaseDataManager> ask)
    {
        if (BaseDataManager is { } player) ask(player);
        else Change(ref counter, -count, delayTime);
    }

    void Change(ref int counter, int count, int delayTime)
    {
        counter += count;
        SaveGameData();
        After(delayTime, UpdateUI);
    }
}
