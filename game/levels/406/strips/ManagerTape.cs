using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_406;

/// <summary>A strip of film that ends in a turning window.</summary>
public sealed class ManagerTape : Component
{
    /// <summary>The pictures of the window, in the order in which they turn.</summary>
    public List<SceneObject> children = [];

    public int OriginalIndex;
    public int WinIndex = -1;
    public required SceneObject GreenLight, RedLight;

    public int currentIndex { get; private set; }

    /// <summary>It was let go on the right picture.</summary>
    public bool isWin { get; private set; }

    public void Show(int picture)
    {
        currentIndex = picture;
        children.ShowOnly(picture);
    }

    public void Turn() => Show((currentIndex + 1) % children.Count);

    public void Judge(bool right)
    {
        isWin = right;
        (GreenLight.Shown, RedLight.Shown) = (right, !right);
    }

    public override IEnumerable<string> Check()
    {
        if (WinIndex < 0 || WinIndex >= children.Count) yield return "its WinIndex is none of its pictures, so it can't be right";
        if (WinIndex == OriginalIndex) yield return "it starts on the right picture, which counts only after a tap";
    }
}
