namespace Zeza_Common;

// Words for what the player carries. A piece is given once: in a replay, or by a step that comes twice, only if it never was.
public abstract partial class LevelScript
{
    InventoryObjectManager Items => BaseLevelManager.InventoryObjectManager;

    /// <summary>Gives a piece with its name shown.</summary>
    protected Action CollectInventoryObject(int item, int piece = 0) => Give(item, piece, () => Items.CollectInventoryObject(item, piece));

    /// <summary>Lets a piece fly to the bar. In a replay it lies there at once.</summary>
    protected Action MoveInventoryObjectToSlot(int item, int piece = 0) => Give(item, piece, () =>
    {
        if (pass == Pass.Play) Items.MoveInventoryObjectToSlot(item, piece);
        else Items.AddInventoryObjectToSlot(item, piece);
    });

    /// <summary>Puts a piece on the bar at once.</summary>
    protected Action AddInventoryObjectToSlot(int item, int piece = 0) => Give(item, piece, () => Items.AddInventoryObjectToSlot(item, piece));

    /// <summary>Gives a piece that has been used up one more use.</summary>
    protected Action ReturnInventoryObjectToSlot(int item, int piece = 0) => OnPiece(item, piece, InPlay(() => Items.ReturnInventoryObjectToSlot(item, piece)));

    /// <summary>Takes a piece off the bar, which costs it a use; the others close up at once, or glide.</summary>
    protected Action RemoveInventoryObject(int item, int piece = 0, bool glide = false) =>
        OnPiece(item, piece, InPlay(() => Items.RemoveInventoryObject(item, piece, glide)));

    /// <summary>Takes all pieces of an item off the bar.</summary>
    protected Action RemoveAllOf(int item) => OnPiece(item, 0, InPlay(() =>
    {
        foreach (var piece in Items.FindInventoryObject(item)!.Collectables) Items.RemoveInventoryObject(piece, CanMove: true);
    }));

    Action Give(int item, int piece, Action give)
    {
        mentions.Gives.Add((item, piece));
        return OnPiece(item, piece, () =>
        {
            if (!Items.IsTaken(item, piece)) give();
        });
    }

    Action OnPiece(int item, int piece, Action act) =>
        With($"piece {piece} of item {item}", () => Find<InventoryObjectManager>()?.FindInventoryObjectCollectable(item, piece), act);
}
