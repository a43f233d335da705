namespace Zeza_Common.Zeza_Level_401;

/// <summary>The loose panel of the table, which finds its outline from far off.</summary>
public sealed class PanelDrag : DragToTarget
{
    public PanelDrag() => (Reach, HeardWhenLetGo) = (6, true);

    protected override float EndSeconds => 0.5f;
}
