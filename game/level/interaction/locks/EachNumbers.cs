using Zeza.Engine;

namespace Zeza_Common;

/// <summary>A wheel of a lock: shows one of its faces.</summary>
public sealed class EachNumbers
{
    /// <summary>The face that opens the lock.</summary>
    public int winIndex;

    public int currentIndex;

    /// <summary>The faces.</summary>
    public List<SceneObject> objectsToChange = [];

    public void ShowFirstObject()
    {
        foreach (var face in objectsToChange) face.Hide();
        Show(0);
    }

    public void ChangeObjectUp() => Show((currentIndex + 1) % objectsToChange.Count);
    public void ChangeObjectDown() => Show((currentIndex + objectsToChange.Count - 1) % objectsToChange.Count);
    public void SetToCorrectObject() => Show(winIndex);
    public bool CheckCorrect() => currentIndex == winIndex;

    void Show(int index)
    {
        objectsToChange[currentIndex].Hide();
        objectsToChange[currentIndex = index].Show();
    }
}
