namespace Zeza_Common;

/// <summary>How far the player is in one level. The fields are the file: their names and order stay.</summary>
public sealed class LevelData
{
    public string? currentLevelName;
    public int currentBGIndex;
    public int currentObjectCount; // steps that moved the progress bar
    public int currentTaskIndex;
    public float currentLevelProgress; // percent
    public bool isStartTextShown;
    public bool isEndTextShown;
    public List<int> completedAnimationsID = [];
    public List<int> completedTaskIndex = [];
    public List<int> addZoomShotClick = []; // close-ups that were made clickable
    public List<int> removeZoomShotClick = [];
    public List<string> customSave = []; // the level script's keys, each once
    public List<int> completedHints = [];
    public List<int> graffitiCollected = [];
    public List<JSONIntKeyListValue> JSONCompletedAnimationTypesID = []; // animation, its finished steps
    public List<JSONIntKeyListValue> JSONZoomClickEnable = [];
    public List<JSONIntKeyListValue> JSONCollectedInventoryID = []; // item, its collected pieces
    public List<JSONIntKeyJSONListValue> JSONCollectableObjectLifeTime = []; // item, its pieces and the uses left
    public List<JSONStepUnderWay> stepsUnderWay = []; // begun and saved, but not finished
    public List<JSONIntKeyIntValue> linkedHints = []; // clue, the one that now comes next in its view
    public List<int> closedHints = []; // clues in whose views nothing is left to do
    public List<JSONStepUnderWay> changesInOrder = []; // steps, pieces and views, as they have changed the scene

    /// <summary>Whether playing can have led to this record.</summary>
    public bool MakesSense => !customSave.Contains(null!)
        && this is { currentBGIndex: >= 0, currentTaskIndex: >= -1, currentObjectCount: >= 0 and < 100_000, currentLevelProgress: >= 0 and <= 100 };
}
