namespace Zeza_Common.Zeza_Level_413;

/// <summary>The search-lamps of the mast, lit in the order of its plan.</summary>
public sealed class TowerClick_413 : OrderedClick
{
    protected override bool BeginsAnew => true;
    protected override int CountsFrom => 1;

    // For scenes to bind.
    public void pause() => CanPlay = false;
    public void resume() => CanPlay = true;
}
