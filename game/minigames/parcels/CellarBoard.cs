using System.Collections;
using Zeza.Engine;

namespace Zeza_Common.VoviDidud;

/// <summary>The board of "The Parcel Cellar": what lies where, gravity, matches, and how a try ends.</summary>
public sealed class Manager : Component
{
    public static readonly (int Down, int Right)[] Neighbours = [(-1, 0), (1, 0), (0, -1), (0, 1)];

    public required List<Template> levelObjects;
    public required ScreenGrid screenGrid;
    public required CellarSounds Sounds;

    public float thresholdDistance = 0.7f, lineWidth = 0.3f;
    public Colour lineColor = Colour.White;

    /// <summary>Raised when the room has collapsed.</summary>
    public SceneEvent OnWon = new();

    /// <summary>Raised when a try is lost or given up.</summary>
    public SceneEvent OnReset = new();

    readonly Box?[,] presentObjects = new Box?[GameData.rows, GameData.cols];
    readonly Flap?[,] props = new Flap?[GameData.rows, GameData.cols];
    readonly List<SceneObject> TempBoxes = [];
    int destroyableObjectsCount;

    public event Action<BoxSwipe>? Swiped;

    /// <summary>The last parcel is gone, and the room is about to collapse.</summary>
    public event Action? Cleared;

    public List<Box> TotalBoxes { get; } = [];
    public int destroyedObjects { get; internal set; }
    public bool canPlay { get; private set; } = true;
    public bool isWin { get; private set; }
    public bool IsLost { get; private set; }

    /// <summary>The try is won or lost. Magnets take up nothing more; what else is under way runs on until the room is set back.</summary>
    public bool IsOver => isWin || IsLost;

    /// <summary>How often a room was put up or set back.</summary>
    public int Tries { get; private set; }

    /// <summary>Whether a device has to wait with what it is about to do, for the player's sake.</summary>
    public Func<Box, bool> HoldsBack { get; set; } = _ => false;

    public int movingObjects => TotalBoxes.OfType<LooseBox>().Count(box => box.IsMoving);
    public bool TakesInput => canPlay && !IsOver && movingObjects == 0;

    /// <summary>Whether a move of a solution is due: only a hasty one doesn't wait for cardboard and magnets.</summary>
    public bool IsReadyFor(BoxSwipe move) => move.Hasty ? TakesInput : IsAtRest;

    /// <summary>Whether nothing changes any more before the next swipe, but for lanterns.</summary>
    public bool IsAtRest => TakesInput && !TotalBoxes.Exists(box => box.IsBusy);

    public void canplay(bool can) => canPlay = can;

    public Box? getBox(int row, int col) => GameData.Holds(row, col) ? presentObjects[row, col] : null;
    public Flap? getPropsBox(int row, int col) => GameData.Holds(row, col) ? props[row, col] : null;
    public bool IsFree(int row, int col) => GameData.Holds(row, col) && presentObjects[row, col] is null;

    /// <summary>Empties the room.</summary>
    public void Clear()
    {
        StopRoutines();
        ClearTry();
        foreach (var box in TotalBoxes) box.Object.Destroy();
        TotalBoxes.Clear();
        Array.Clear(props);
        screenGrid.Back.Alpha = 0;
        isWin = false;
    }

    public void draw(BoxMatrixData level)
    {
        Clear();
        destroyableObjectsCount = level.DestroyableObjects;
        Sounds.boxfallSound.StopPlayingAudio();
        screenGrid.DrawGrid(level);
    }

    internal void addToTotalBoxes(Box box, int row, int col)
    {
        TotalBoxes.Add(box);
        box.Begin(this, row, col);
    }

    internal SceneObject addToTempBoxes(Template template, Vec at)
    {
        TempBoxes.Add(template.Copy(screenGrid.Object, copy => copy.WorldAt = at));
        return TempBoxes[^1];
    }

    internal void setValuesDataOnMatrix(Box box, int i, int j)
    {
        if (box is Flap flap) props[i, j] = flap;
        else presentObjects[i, j] = box;
        box.i = i;
        box.j = j;
    }

    internal void removeValuesFromMatrix(Box box)
    {
        if (ReferenceEquals(getBox(box.i, box.j), box)) presentObjects[box.i, box.j] = null;
    }

    internal void ChangeObjectPostion(Box box, int toRow, int toColumn)
    {
        removeValuesFromMatrix(box);
        setValuesDataOnMatrix(box, toRow, toColumn);
    }

    internal void TellSwipe(BoxSwipe swipe) => Swiped?.Invoke(swipe);

    public void ApplyGravity()
    {
        while (true)
        {
            bool fell = false;
            for (int row = GameData.rows - 2; row >= 0; row--)
                for (int col = 0; col < GameData.cols; col++)
                    if (presentObjects[row, col] is LooseBox { IsMoving: false } box) fell |= box.movePlace();
            if (fell) Sounds.boxDropSound.StartPlayingAudio(0);
            if (movingObjects > 0 || findMatch() == 0) return;
        }
    }

    internal int findMatch() => DestroyMatchedBoxes([.. presentObjects.OfType<Parcel>().Where(TouchesItsLike)]);

    bool TouchesItsLike(Parcel parcel) =>
        Neighbours.Any(side => getBox(parcel.i + side.Down, parcel.j + side.Right)?.code == parcel.code);

    internal int DestroyMatchedBoxes(List<Box> matched)
    {
        foreach (var box in matched) box.selfDestroy(canCount: true);
        if (matched.OfType<AlarmClock>().FirstOrDefault() is { } clock)
        {
            clock.Ring();
            return 0;
        }
        if (destroyedObjects >= destroyableObjectsCount && !IsOver) StartRoutine(win());
        return matched.Count;
    }

    /// <summary>Ends the try, and begins the next after some seconds.</summary>
    internal void Lose(float seconds)
    {
        if (IsOver) return;
        IsLost = true;
        Sounds.LossSound.StartPlayingAudio(0);
        After(seconds, resetGame);
    }

    public void resetGame()
    {
        if (isWin || TotalBoxes.Count == 0) return;
        OnReset.Raise();
        resetTotalBoxes();
    }

    /// <summary>Sets the room back without counting a try.</summary>
    public void resetTotalBoxes()
    {
        ClearTry();
        foreach (var box in TotalBoxes) box.resetBox();
        ApplyGravity();
        canPlay = true;
    }

    void ClearTry()
    {
        Tries++;
        CancelCalls();
        Array.Clear(presentObjects);
        foreach (var temp in TempBoxes) temp.Destroy();
        TempBoxes.Clear();
        (destroyedObjects, IsLost) = (0, false);
    }

    IEnumerator win()
    {
        isWin = true;
        Cleared?.Invoke();
        Sounds.boxfallSound.StartPlayingAudio(0);
        screenGrid.Back.FadeTo(0, 0.6f).Delay(0.3f);
        for (int row = GameData.rows - 1; row >= 0; row--)
            for (int col = 0; col < GameData.cols; col++)
            {
                yield return Wait.Frame;
                presentObjects[row, col]?.Collapse();
                props[row, col]?.Collapse();
            }
        OnWon.Raise();
    }
}
