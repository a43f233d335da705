namespace Zeza_Common.Zeza_Level_414;

// The belfry: the shelves, the anvil, the machine's mouth and its heart.
public sealed partial class LevelManager_414
{
    Step[] Mouths =>
    [
        .. Enumerable.Range(0, 3).Select(worry => Kept($"CoinProcess{worry}", [PlayAnimation(Mouth, worry)], replay: [SetCanPlay(Mouth, worry)])),
        .. Parts(["OnCollectCoin_0", "OnCollectCoin_1"],
            Step("CheckCoinProcess", [() => canPlayCoinProcess = false, Hide(CoinProcessSolvingManagerObj), CompleteGivenHints(74), CloseClue(74)])),
        Saved("CoinProcessSideHint", [ShowSolvingSideHint(CoinSolvingManager)]),

        // Whoever has both coins needn't give it the last worry: it takes it for nothing.
        Step("CoinsBack",
        [
            PlayAnimation(Mouth, 0), PlayAnimation(Mouth, 1), PlayAnimation(Mouth, 2),
            CountUntaken, MoveInventoryObjectToSlot(EarCoin, 0), MoveInventoryObjectToSlot(EarCoin, 1), Run("OnCollectCoin_0"), Run("OnCollectCoin_1"),
        ]),
    ];

    // A coin that the player takes moves the bar by itself; whoever skips the machine gets as far.
    void CountUntaken()
    {
        foreach (string coin in new[] { "OnCollectCoin_0", "OnCollectCoin_1" })
            if (!IsSaved(coin)) BaseLevelManager.ProgressManager.SetProgressPercent();
    }

    Step[] Shelves =>
    [
        .. Parts(["dooropenhiddenclick1", "dooropenhiddenclick2"], Kept("allhiddendooropen", [CloseCurrentZoomShot(), PlayAnimation(Roller, 0)])),
        Step("HiddenBookAnidelay", [Then(1, "HiddenBookAni")]),
        Kept("HiddenBookAni", [Hide(HiddenBook)]),
        .. Finds(hidenGameManager, [.. Enumerable.Range(1, 15).Select(find => $"Image{find}")]),
        Kept("hiddenopencompleted",
        [
            MoveInventoryObjectToSlot(Hammer), MoveInventoryObjectToSlot(Mould), MoveInventoryObjectToSlot(Ladle),
            Hide(hiddenbtn, hiddenbtnzm), CompleteGivenHints(44),
        ]),
    ];

    Step[] Coins =>
    [
        .. Parts(["goldcoin1", "goldcoin2"], Kept("Allgoldcoin", [RemoveInventoryObject(Gold, 0, glide: true)])),
        .. Parts(["hammercoinclick1", "hammercoinclick2"], Kept("allhammerclick", [SetCanClick(Anvil, 3, 4)])),
        .. Parts(["Coin1Click", "Coin2Click"], Kept("AllCoinClick", [PlayAnimation(Anvil, 5)], replay: [SetCanPlay(Anvil, 5)])),
        Kept("CoinsStruck",
            [MoveInventoryObjectToSlot(Coin, 0), MoveInventoryObjectToSlot(Coin, 1), CompleteGivenHints(75), CloseClue(75), PlayDialogue(Chat, 6)]),
        Kept("OnAllCoinDragged", [SetFollowOrder(Mouth, false), CanShowSolvingCanvas(CoinSolvingManager)]),
    ];

    Step[] Heart =>
    [
        // The crank turns once there is a hose, and both slots are paid.
        .. Parts(["BlowerPart1", "BlowerPart2"], Step("BlowerReady", [SetCanDragDrop(Blower, 3)])),

        // The tubes keep their key themselves.
        Step("puzzlecompleted", [PlayAnimation(TubeFlap, 0), CompleteGivenHints(61), SelectClue(60, next: 62), PlayDialogue(Chat, 7)]),
        Saved("puzzlecompleted", [SetCanPlay(TubeFlap, 0), CompleteGivenHints(61), LinkClue(60, 62)]),

        Kept("OnTriangleSolvingClueViewed",
        [
            SetCanShowText(ClueForTriangleDrag, false), () => ClueForTriangleDrag.Object.Hide(),
            SetCanDragDrop(Wedges, 0, 1, 2, 3), SetCanShowText(Wedges, 0, 1, 2, 3),
        ]),
        Kept("OnTriangleSolvingZoomClick", [Show(TriangleSolvingZoom), Hide(TriangleSolvingZoomButton)]),

        // Nobody may skip the lock while a wedge is still missing: it would never be counted.
        .. Parts(["triangleclueviewed", Step("TriangleEnable", "TriangleEnables", [Unlock(Lock)])],
            Step("LockReady", [CanShowSolvingCanvas(Trianglesolving3)])),
        Step("Triangleslovingcompleted", [CloseAllZoomShots(), PlayAnimation(SwitchedOff, 0), CompleteGivenHints(83)]),

        // Would turn the heart off before the lock is solved.
        Spare(Step("OnAllTrianglesDragged", [CloseAllZoomShots(), PlayAnimation(SwitchedOff, 0)])),
    ];
}
