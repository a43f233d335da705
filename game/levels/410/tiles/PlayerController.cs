using Zeza.Engine;

namespace ZezaCommon.Quilrane.Level15;

/// <summary>A tile with six pictures, one of which is seen.</summary>
public sealed class PlayerController : Component
{
    public const int Pictures = 6;

    /// <summary>In the order in which presses show them.</summary>
    public required List<SceneObject> puzzlePiecesList;

    /// <summary>Comes on when the puzzle is won.</summary>
    public required SceneObject glowEffect;

    /// <summary>The name of the picture that is asked for.</summary>
    public required int winPos;

    /// <summary>The picture that it begins with.</summary>
    public required SceneObject startPos;

    public SceneObject currentPos => puzzlePiecesList.Find(picture => picture.Shown)!;
    public bool isWin => currentPos.Name == $"{winPos}";

    public void ResetPos() => Show(startPos);

    public void PuzzlepiecesSwap() => Show(puzzlePiecesList[(puzzlePiecesList.IndexOf(currentPos) + 1) % Pictures]);

    public void ShowAnswer() => Show(puzzlePiecesList.Find(picture => picture.Name == $"{winPos}")!);

    void Show(SceneObject picture) => puzzlePiecesList.ForEach(one => one.Shown = one == picture);

    public override IEnumerable<string> Check()
    {
        if (puzzlePiecesList.Count != Pictures) yield return $"a tile has {Pictures} pictures, not {puzzlePiecesList.Count}";
        if (!puzzlePiecesList.Exists(picture => picture.Name == $"{winPos}")) yield return $"no picture is called {winPos}";
        if (startPos.Name == $"{winPos}") yield return "it begins with its answer";
    }
}
