/*
 * Runs the four-sided chest: when a face has been emptied, a step saves that and shows the
 * InnerRotater. BG1_RotateInner then notes the face in sight and runs the TurnToSide step of the
 * next one, which calls ShowSide. ShowSide changes the face and sets anew which drops and clicks
 * of the chest are allowed.
 */
using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_403;

// The chest with four faces: it turns when a face has given all it has, and only the face in sight takes things.
public sealed partial class LevelManager_403
{
    const int ChestSteps = 10, HorseHead = 7, Scissors = 8, OddPin = 10, Napkin = 11;

    /// <summary>
    /// Indexed by face. The turns that follow are saved under the even numbers, 2, 4 and 6, which
    /// the hints count.
    /// </summary>
    static readonly string[] Emptied = ["Rotaterenable1time", "Rotaterenable3time", "Rotaterenable5time", "LastFaceEmptied"];

    /// <summary>
    /// Noted before any turn is run. If the four conditions asked for the face in sight instead, a
    /// turn from 0 to 1 could also meet the condition for 1 and go on. From face 3, (3 + 1) % 4
    /// leads back to 0; if no face is shown it is -1, and none of the turns runs.
    /// </summary>
    int turnedFrom;

    /// <summary>The faces, in the order in which they come round.</summary>
    public List<SceneObject> BG1_Innerobjs = [];

    public required SceneObject InnerRotater;
    public required AudioManager audioManager;

    /// <summary>
    /// Steps 0 and 4 each open another drop, 1 and 5. ShowSide tests the same two conditions, so a
    /// change to either order must be made in both places.
    /// </summary>
    Step[] Chest =>
    [
        Kept("BG1_PentatDrag", [SetCanDragDrop(ChestSteps, 1)]),
        Front("BG1_InnerBox1front", 0, () => IsAllCollected(HorseHead, Scissors)),
        Step("TurnToSide1", "Rotaterenable2time", [() => ShowSide(1)]),
        Front("BG1_InnerBox2Front", 1, () => IsAllCollected(OddPin) & IsClueDone(29)),
        Step("TurnToSide2", "Rotaterenable4time", [() => ShowSide(2)]),
        Step("BG1_InnerBoxPouchOpend", "PouchObjectColletec", [SetCanDragDrop(ChestSteps, 5)]) with { If = () => IsDone(ChestSteps, 4) },
        Front("BG1_InnerBox3Front", 2, () => IsAllCollected(Napkin, Drawing)),
        Step("TurnToSide3", "Rotaterenable6time", [() => ShowSide(3)]),
        Step("BG1_InnerBox4Front", Emptied[3], [Show(InnerRotater)]),
        Step("TurnToSide0", [() => ShowSide(0)]),
        Step("BG1_RotateInner",
        [
            StartPlayingAudio(audioManager, 0),
            () => turnedFrom = BG1_Innerobjs.FindIndex(side => side.Shown),
            .. Enumerable.Range(0, 4).Select(side => When(() => turnedFrom == side, Run($"TurnToSide{(side + 1) % 4}"))),
        ]),
    ];

    Step Front(string name, int side, Func<bool> isEmpty) => AsSoonAs(isEmpty, Step(name, Emptied[side], [Show(InnerRotater)]));

    /// <summary>
    /// Steps 1 and 5 wait for 0 and 4 as well as for their face.
    /// </summary>
    void ShowSide(int side)
    {
        BG1_Innerobjs.ShowOnly(side);
        if (side != 0) InnerRotater.Hide(); // Only an emptied chest comes round to its first face.
        (int Step, bool Takes)[] drops =
        [
            (0, side == 0), (1, side == 0 && IsDone(ChestSteps, 0)),
            (2, side == 1),
            (5, side == 2 && IsDone(ChestSteps, 4)),
            (6, side == 3), (7, side == 3),
        ];
        var animations = BaseLevelManager.AnimationManager;
        // Goes through the whole list at each turn, so drops on faces now hidden are shut off too,
        // and a finished one isn't opened again. On face 2 with step 4 done and 5 open, only 5
        // takes something.
        foreach (var (step, takes) in drops) animations.SetCanDragDrop(ChestSteps, step, takes && !IsDone(ChestSteps, step));
        // Step 4 is clicked and not dropped on, so it is set apart from the list.
        animations.SetCanClick(ChestSteps, 4, side == 2 && !IsDone(ChestSteps, 4));
    }
}
