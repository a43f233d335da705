using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_406;

/// <summary>The script of "Every Night Is Opening Night": the foyer, the prop cellar, the cutting room and the projection room of the Lantern Cinema.</summary>
public sealed partial class LevelManager_406 : LevelScript
{
    // Items, by what they are.
    const int PosterPieces = 2, Candles = 16, Glove = 22, Shoe = 23, Battery = 26, Hand = 30, Leg = 31, Rods = 35, Poster = 36, PasteBrush = 37;

    public required DialogueManager_406 dialogue;
    public required SceneObject Cutscene, shot1, shot2, shot3, shot4;

    // The foyer.
    public required SolvingManager BG1Sol;
    public required Zeza_Level_406_Ball.Manager Track;
    public required SceneObject clickbutton, RayButton;

    // The prop cellar.
    public required SolvingManager ToySolvingManager;
    public required SwapSolving.SwapToy toys;
    public required SceneObject Visi;

    // The puppets while they hang, and while they lie.
    public List<SceneObject> SolvingToy = [], SolvingToy1 = [];

    // The cutting room.
    public required SolvingManager BG3XOSOlving, BG3ClueSOl;
    public required TapeSol Strips;
    public required SceneObject StripsButton, CabinetButton;

    // The projection room.
    public required SolvingManager MainBoxSol;
    public required FilmSafe Safe;
    public required SceneObject Side, Text;

    protected override Step[] Steps => [.. Helps, .. Foyer, .. Cellar, .. CuttingRoom, .. ProjectionRoom, .. Story];

    Step[] Helps =>
    [
        Saved("Sideview", [Show(Side)]),
        Saved("BG1Solving", [ShowSolvingSideHint(BG1Sol)]),
        Saved("BG2Solving", [ShowSolvingSideHint(ToySolvingManager)]),
        Saved("BG3XOSolving", [ShowSolvingSideHint(BG3XOSOlving)]),
        Saved("BG3ClueSolving", [ShowSolvingSideHint(BG3ClueSOl)]),
        Saved("BG4Solving", [ShowSolvingSideHint(MainBoxSol)]),
    ];

    Step[] Story =>
    [
        Until("StartCut", [Show(Cutscene, shot1)]),
        Kept("StartCut", [Hide(Cutscene, shot1), Run("taskshowfun")]),
        Step("taskshowfun", [JustShowTask()]),

        Once(Step("FourthBGCutScene", "FourthBGCutScene", [Show(Cutscene, shot2)], replay: [When(() => !IsSaved("MiddleCut"), Show(Cutscene, shot2))])),
        Kept("MiddleCut", [Hide(Cutscene, shot2)]),

        Talk("ChartxtCall", "ChartxtCall", dialogue, 14, until: "ChartxEnd"),
        "ChartxEnd",

        Kept("Task1Completed", [ShowTaskCompleted(0, 1)]),
        Kept("Task2Completed", [ShowTaskCompleted(1, 2)]),

        // Behind the balcony door the last reel runs. The phone has heard its last click before everybody goes home.
        AsSoonAs(() => IsDone(BalconyDoor, 0), Kept("EndCut", [Show(Cutscene, shot3)])),
        Kept("Task3Completed", [Hide(Cutscene, shot3), ShowTaskCompleted(2, -1), SetProgressPercent(15), Then(4, "GoingHome")]),
        Kept("GoingHome", [Show(Cutscene, shot4)]),
        Step("OnLevelCompleted", [CompleteLevel()]),
    ];
}
