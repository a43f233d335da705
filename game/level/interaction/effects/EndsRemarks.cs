using Zeza.Engine;

namespace Zeza_Common;

/// <summary>A page over the level, such as the phone: no remark lies on it. What was said ends, and what is said meanwhile waits.</summary>
public sealed class EndsRemarks : LevelPart
{
    AlphaTextManager? Remarks => BaseLevelManager.Alive()?.AlphaTextManager.Alive();

    protected override void OnEnabled() => Remarks?.Open(this);
    protected override void OnDisabled() => Remarks?.Close(this);
}
