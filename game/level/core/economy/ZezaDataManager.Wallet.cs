/*
 * Reads and changes the counters in the chapter's record. The public methods only choose a
 * counter, and for a payment also the matching method of BaseDataManager; Add and Remove do the
 * work. With a BaseDataManager, the getters read a copy that is as fresh as the last
 * UpdateSaveData.
 */
using Orun_Plix;

namespace Zeza_Common;

// What the player owns. Where he has a wallet of his own, payments are taken from that, and the new balance comes back;
// what a level adds by itself is written here alone. The counters on the screen follow after some seconds.
public partial class ZezaDataManager
{
    public int GetGoldCoinCount() => ZezaGameData.GoldCoinCount;
    public int GetSilverCoinCount() => ZezaGameData.SilverCoinCount;
    public int GetHintCount() => ZezaGameData.HintCount;
    public int GetVideoCount() => ZezaGameData.VideoCount;
    public int GetSkipCount() => ZezaGameData.SkipCount;

    public void AddGoldCoinCount(int count, int delayTime) => Add(ref ZezaGameData.GoldCoinCount, count, delayTime);
    public void AddCoins(int count, int delayTime) => AddGoldCoinCount(count, delayTime);
    public void AddSilverCoinCount(int count, int delayTime) => Add(ref ZezaGameData.SilverCoinCount, count, delayTime);
    public void AddSilverKeyCount(int count, int delayTime) => Add(ref ZezaGameData.SilverKeyCount, count, delayTime);
    public void AddHintCount(int count, int delayTime) => Add(ref ZezaGameData.HintCount, count, delayTime);
    public void AddVideoCount(int count, int delayTime) => Add(ref ZezaGameData.VideoCount, count, delayTime);
    public void AddSkipCount(int count, int delayTime) => Add(ref ZezaGameData.SkipCount, count, delayTime);

    public void RemoveGoldCoinCount(int count, int delayTime) => Remove(ref ZezaGameData.GoldCoinCount, count, delayTime, player => player.RemoveGoldCoinCount);
    public void RemoveCoins(int count, int delayTime) => RemoveGoldCoinCount(count, delayTime);
    public void RemoveSilverCoinCount(int count, int delayTime) => Remove(ref ZezaGameData.SilverCoinCount, count, delayTime, player => player.RemoveSilverCoinCount);
    public void RemoveSilverKeyCount(int count, int delayTime) => Remove(ref ZezaGameData.SilverKeyCount, count, delayTime, player => player.RemoveSilverKeyCount);
    public void RemoveHintCount(int count, int delayTime) => Remove(ref ZezaGameData.HintCount, count, delayTime, player => player.RemoveHintCount);
    public void RemoveVideoCount(int count, int delayTime) => Remove(ref ZezaGameData.VideoCount, count, delayTime, player => player.RemoveVideoCount);
    public void RemoveSkipCount(int count, int delayTime) => Remove(ref ZezaGameData.SkipCount, count, delayTime, player => player.RemoveSkipCount);

    void Add(ref int counter, int count, int delayTime)
    {
        // The change and the save happen at once and only the refresh waits: of 10 hints less 3
        // with a delay of 2, the record says 7 immediately, and OnUIUpdate is raised after the
        // delay.
        counter += count;
        SaveGameData();
        After(delayTime, UpdateUI);
    }

    void Remove(ref int counter, int count, int delayTime, Func<BaseDataManager, Action<int, int>> remove)
    {
        // The lambda only picks the player's method, which is then called with the count and no
        // delay. The counter here isn't touched, or the payment would be taken twice once
        // UpdateSaveData copies the new balance. Without a BaseDataManager a payment is an Add of
        // the negative count.
        if (BaseDataManager is { } player) remove(player)(count, 0);
        else Add(ref counter, -count, delayTime);
    }
}
