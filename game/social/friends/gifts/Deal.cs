namespace Orun_Plix;

/// <summary>What the amount panel is open for: its rules, and the one parcel that is under way.</summary>
public abstract class Deal(PlayerProfile friend)
{
    protected static readonly SharingManager Cloud = new();

    SharingData? underWay;

    protected static DataManager Manager => DataManager.Instance;

    public PlayerProfile Friend => friend;

    /// <summary>Two deals for the same are one.</summary>
    public virtual string Purpose => $"{GetType().Name} {friend.Id}";

    /// <summary>Whether something was sent, and nobody knows yet that it has arrived.</summary>
    public bool IsUnderWay => underWay is not null;

    /// <summary>Whether there is nothing left to do.</summary>
    public virtual bool IsDone => false;

    /// <summary>What the player reads when it has arrived.</summary>
    public virtual string Word => PopUpDisplay.Success;

    protected virtual string NewId => Guid.NewGuid().ToString("N");

    /// <summary>The word for an amount that won't do; none if it will, and an empty one where nothing is said.</summary>
    public abstract string? Refuse(int amount, SharingKind kind);

    /// <summary>Tells whether it has arrived. The same try again has the same id, for the first may have arrived after all.</summary>
    public async Task<bool> Send(int amount, SharingKind kind)
    {
        if (underWay is null || (underWay.value, underWay.type) != (amount, kind.Type)) underWay = Pack(amount, kind);
        if (!await Write(underWay)) return false;
        underWay = null;
        return true;
    }

    protected abstract Task<bool> Write(SharingData parcel);

    SharingData Pack(int amount, SharingKind kind) => new()
    {
        value = amount, type = kind.Type, senderId = Manager.userData.PlayerID, senderName = Manager.userData.PlayerUserName, SharingId = NewId,
    };
}
