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

    public void ShowFirstObject() => throw new NotImplementedException();
    public void ChangeObjectUp() => throw new NotImplementedException();
    public void ChangeObjectDown() => throw new NotImplementedException();
    public void SetToCorrectObject() => throw new NotImplementedException();
    public bool CheckCorrect() => currentIndex == winIndex;
}
