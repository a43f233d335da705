using Zeza.Engine;

namespace Orun_Plix;

/// <summary>The small pictures that tables name for the store's pages.</summary>
static class Pieces
{
    public static Image Load(string name) => Stage.Current.Images.Load("art/ui/" + name);
}
