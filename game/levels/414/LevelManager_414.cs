using Zeza.Engine;
using Zeza_Common.Zeza_Level_414.CoinProcess;

namespace Zeza_Common.Zeza_Level_414;

/// <summary>The script of "One Coin, One Worry": the porch of the tower in the lake, and the machine in its belfry.</summary>
public sealed partial class LevelManager_414 : LevelScript
{
    // Close-up.
    const int TicketMachine = 0;

    // Animations.
    const int ShaftDoors = 4, Arms = 5, Mouth = 8, Anvil = 9, TubeFlap = 12, Wedges = 13, WallOpens = 15, Roller = 16, Blower = 17, SwitchedOff = 23;

    // Items.
    const int Hammer = 7, Mould = 8, Ladle = 9, EarCoin = 11, Gold = 12, Coin = 13;

    public required DialogueManager_414 Chat;

    // The way in.
    public required SceneObject Bg1offbtn, inerefacesolvingbtn, doorbtn;

    // The porch.
    public required SolvingManager inerfacesolvingsidehint, swapsolvingsidehint, swapsolving2;
    public required SceneObject HiddeBgDoorZoomButton, HiddenBgDoorZoom, differntpiec1offbtn;
    public required SceneObject LeftLockButtonForEmblemProcess, RightLockButtonForEmblemProcess, EmblemSolvingManagerObj;
    public required SceneObject swaptextfalse, MiniSolvingZoomButton, MiniSolvingZoom, dragprosesscopleted, minigamedoorfalsebtn, Bg2movebtn;

    // The belfry.
    public required HiddenGameManager hidenGameManager;
    public required SceneObject hiddenbtn, hiddenbtnzm, HiddenBook;
    public required SolvingManager CoinSolvingManager, Trianglesolving3;
    public required CoinMachineProcess CoinMachineProcess;
    public required OnClickShowText ClueForTriangleDrag;
    public required TriangleManager Lock;
    public required SceneObject CoinProcessSolvingManagerObj, TriangleSolvingZoomButton, TriangleSolvingZoom, Endingcut1, Endingcut2;

    /// <summary>The machine takes no more worries once both its coins are back.</summary>
    public bool canPlayCoinProcess = true;

    public bool AreCoinsBack => IsSaved("OnCollectCoin_0", "OnCollectCoin_1");

    public bool IsWorryTaken(int slot) => IsSaved($"CoinProcess{slot}");

    protected override Step[] Steps => [.. Mouths, .. Porch, .. Shelves, .. Coins, .. Heart, .. Story];

    Step[] Story =>
    [
        Once(Step("taskshowfun", "ShowStartTask", [JustShowTask(), Then(4, "doorzoomopen")])),
        Until("ShowStartTask", [Run("taskshowfun")]),
        Kept("doorzoomopen", [OpenNewZoomShot(TicketMachine), SelectClue(6)]),

        Step("Task1Completed", "OnTask1Completed", [ShowTaskCompleted(0, 1)]),
        Kept("minigamecompleted", [ChangeToBG(1), Then(1.5f, "AlbinCalls")], replay: [ChangeToBG(1)]),
        Step("AlbinCalls", [PlayDialogue(Chat, 1)]),

        // The country wakes up: the bar goes the rest of its way.
        Step("Task2Completed", "twoTask1Completed", [ShowTaskCompleted(1, -1), SetProgressPercent(20)]),
        Kept("endingcut1", [When(() => !IsSaved("onlevelcomplete"), Show(Endingcut1))]),
        Step("endingcut2", [Hide(Endingcut1), Show(Endingcut2)]),
        Step("OnLevelCompleted", "onlevelcomplete", [CompleteLevel()]),
    ];
}
