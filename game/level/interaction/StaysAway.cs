using Zeza.Engine;

namespace Zeza_Common;

/// <summary>What a tap opens or lifts away for good, as a lid, a flap or a drawer's front. It keeps by itself that it is gone.</summary>
public sealed class StaysAway : LevelPart
{
    /// <summary>Goes with it.</summary>
    public List<SceneObject> With = [];

    /// <summary>Is seen from then on.</summary>
    public List<SceneObject> Leaves = [];

    /// <summary>The seconds that a clip takes to move it, if one does.</summary>
    public float Takes;

    /// <summary>In the level's record; without one it is known by its place in the scene.</summary>
    public string Key = "";

    string KeptAs => Key != "" ? Key : Object.Path;

    protected override void OnStarted() => this.Get<Button>()?.OnClick.Add(Open);

    void Open()
    {
        BaseLevelManager.AddCustomStringToSaveData(KeptAs);
        if (Takes > 0) After(Takes, Go);
        else Go();
    }

    void Go()
    {
        Object.Hide();
        SetShown(false, [.. With]);
        SetShown(true, [.. Leaves]);
    }

    /// <summary>Lets it be gone if it was opened in an earlier sitting, and no hint of its search point at it.</summary>
    internal void PutBack()
    {
        if (!BaseLevelManager.IsKeySaved(KeptAs)) return;
        Go();
        Object.GetInParents<BaseHiddenGameHintManager>()?.OnFound(Object);
    }

    public override IEnumerable<string> Check()
    {
        if (this.Get<Button>() is null) yield return "it has no Button, so nobody can open it";
    }
}
