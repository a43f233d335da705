namespace Zeza_Common;

// Words for what the player carries. A piece is given once, and can be taken away only by what the player does.
public abstract partial class LevelScript
{
    InventoryObjectManager Items => BaseLevelManager.InventoryObjectManager;

    /// <summary>Gives a piece with its name shown.</summary>
    protected Action CollectInventoryObject(int item, int piece = 0) => Giving(item, piece, Word(() => Items.CollectInventoryObject(item, piece), IsTaken(item, piece)));

    /// <summary>Lets a piece fly to the bar.</summary>
    protected Action MoveInventoryObjectToSlot(int item, int piece = 0) => Giving(item, piece,
        Word(() => Items.MoveInventoryObjectToSlot(item, piece), IsTaken(item, piece), put: () => Items.AddInventoryObjectToSlot(item, piece)));

    /// <summary>Puts a piece on the bar at once.</summary>
    protected Action AddInventoryObjectToSlot(int item, int piece = 0) => Giving(item, piece, Word(() => Items.AddInventoryObjectToSlot(item, piece), IsTaken(item, piece)));

    /// <summary>Gives a piece that has been used up one more use.</summary>
    protected Action ReturnInventoryObjectToSlot(int item, int piece = 0) => OnPiece(item, piece, Word(() => Items.ReturnInventoryObjectToSlot(item, piece)));

    /// <summary>Takes a piece off the bar, which costs it a use; the others close up at once, or glide.</summary>
    protected Action RemoveInventoryObject(int item, int piece = 0, bool glide = false) =>
        OnPiece(item, piece, Word(() => Items.RemoveInventoryObject(item, piece, glide)));

    /// <summary>Takes all pieces of an item off the bar.</summary>
    protected Action RemoveAllOf(int item) => OnPiece(item, 0, Word(() =>
    {
        foreach (var piece in Items.FindInventoryObject(item)!.Collectables) Items.RemoveInventoryObject(piece, CanMove: true);
    }));

    Func<bool> IsTaken(int item, int piece) => () => Items.IsTaken(item, piece);

    Action Giving(int item, int piece, Action give)
    {
        mentions.Gives.Add((item, piece));
        return OnPiece(item, piece, give);
    }

    Action OnPiece(int item, int piece, Action act) =>
        With($"piece {piece} of item {item}", () => Find<InventoryObjectManager>()?.FindInventoryObjectCollectable(item, piece), act);
}
