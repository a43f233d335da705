using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>Coins or keys that one friend gives another, or asks him for.</summary>
public sealed class SharingData
{
    public int value;
    public string senderId = "";
    public string senderName = "";
    public string type = "";
    public string SharingId = "";

    /// <summary>Tells a friend's device of this amount.</summary>
    public void SendNotification(string receiver, NotificationRequestType requestType) => DereDevuvaraDuziruz.SendNotification(new NotificationData
    {
        ReceiverPlayerID = receiver,
        SenderPlayerName = DataManager.Instance.userData.PlayerUserName,
        RequestType = requestType,
        RequestCoinKey = type,
        Amount = value,
    });
}

/// <summary>What can be shared: the name under which it travels, how it is shown, and its place in the purse.</summary>
public sealed record SharingKind(string Type, string Word, string Piece, int Step, Func<int> Balance, Action<int> Add, Action<int> Remove)
{
    public static readonly SharingKind
        Gold = new("Gold Coin", "Zeza_C_B8", "widgets.svg#coin-gold", 10, () => Purse.gameData.GoldCoinCount,
            amount => Purse.AddGoldCoinCount(amount, -1), amount => Purse.RemoveGoldCoinCount(amount, 0)),
        Silver = new("Silver Coin", "Zeza_Common_SilverCoins", "widgets.svg#coin-silver", 2, () => Purse.gameData.SilverCoinCount,
            amount => Purse.AddSilverCoinCount(amount, 0), amount => Purse.RemoveSilverCoinCount(amount, 0)),
        Key = new("Key", "Zeza_Common_Keys", "icons.svg#icon-key", 2, () => Purse.gameData.KeyCount,
            amount => Purse.AddKeyCount(amount, -1), amount => Purse.AddKeyCount(-amount, 0));

    static DataManager Purse => DataManager.Instance;

    public Image Picture => Pieces.Load(Piece);

    /// <summary>An amount of it, in the reader's language.</summary>
    public string Told(int amount) => LocalizationManager.Count(Word, amount);

    public static SharingKind? Of(string? type) => Array.Find([Gold, Silver, Key], kind => kind.Type == type);
}
