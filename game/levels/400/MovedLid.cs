using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_400;

/// <summary>A lid or cushion in a hidden-object picture, which stays aside once its key is kept.</summary>
public sealed class MovedLid : LevelPart
{
    public required string Key;

    /// <summary>How it looks when it is out of the way.</summary>
    public required SceneObject Aside;

    protected override void OnEnabled()
    {
        if (BaseLevelManager.IsKeySaved(Key)) Move();
    }

    public void Move()
    {
        Object.Hide();
        Aside.Show();
    }
}
