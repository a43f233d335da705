/*
 * Builds the porch's share of the level's steps, which Steps joins with the lists of the other
 * places. Steps are known by their names as strings, so a changed name must be changed wherever it
 * is called or saved. Parts ties several small steps to one that follows when all are done:
 * hiddenpiece1 to hiddenpiece4 lead to Allhiddenpiece.
 */
namespace Zeza_Common.Zeza_Level_414;

// The porch, from the gate to the stair outside.
public sealed partial class LevelManager_414
{
    /// <summary>
    /// A replay list restores the outcome without the show: swapsolvingcompleted then leaves out
    /// closing the zoom shot and playing the doors, but still completes hint 43. Range(0, 6) names
    /// the parts HiddenBgDoorProcess_0 to HiddenBgDoorProcess_5.
    /// </summary>
    Step[] Porch =>
    [
        Saved("inerfacesolvingsidehint", [ShowSolvingSideHint(inerfacesolvingsidehint)]),
        Saved("swapsolvingsidehint", [ShowSolvingSideHint(swapsolvingsidehint)]),
        Kept("interfacesolvingcompleted",
            [Show(Bg1offbtn), CloseAllZoomShots(), CompleteGivenHints(10), Hide(inerefacesolvingbtn, doorbtn), PlayDialogue(Chat, 8)]),

        // The seat of the arms: its cover, two halves, two locks, and what lies behind them.
        Kept("OnHiddenDoorClick", [Hide(HiddeBgDoorZoomButton), Show(HiddenBgDoorZoom)]),
        .. Parts(["diffrentpiece1", "diffrentpiece2"], Kept("alldiffrentpiece",
            [Show(LeftLockButtonForEmblemProcess, RightLockButtonForEmblemProcess, EmblemSolvingManagerObj), SetCanClick(Arms, 2, 3), Say("L414_Arms_Whole")])),
        Kept("LeftLockButton", [Hide(LeftLockButtonForEmblemProcess)]),
        Kept("RightLockButton", [Hide(RightLockButtonForEmblemProcess)]),
        .. Parts([.. Enumerable.Range(0, 6).Select(part => (Step)$"HiddenBgDoorProcess_{part}")],
            Step("CheckHiddenBgDoorProcess", [Hide(differntpiec1offbtn)])),

        // The doors of the weight shaft, and the shaft.
        Kept("swapclueviewed", [CanShowSolvingCanvas(swapsolving2), Hide(swaptextfalse)]),
        Kept("swapsolvingcompleted", [CloseCurrentZoomShot(), PlayAnimation(ShaftDoors, 3), CompleteGivenHints(43)],
            replay: [SetCanPlay(ShaftDoors, 3), CompleteGivenHints(43)]),
        Kept("OnMiniSolvingClick", [Show(MiniSolvingZoom), Hide(MiniSolvingZoomButton)]),
        .. Parts(["hiddenpiece1", "hiddenpiece2", "hiddenpiece3", "hiddenpiece4"], Kept("Allhiddenpiece", [Show(dragprosesscopleted)])),
        Kept("dragsolvingcompleted",
            [CloseAllZoomShots(), PlayAnimation(WallOpens, 0), Hide(minigamedoorfalsebtn), Show(Bg2movebtn), CompleteGivenHints(73)]),
    ];
}
