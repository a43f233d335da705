using Zeza.Engine;

namespace Orun_Plix;

/// <summary>The small pictures of pages, by file and piece.</summary>
static class Pieces
{
    public static Image Load(string name) => Stage.Current.Images.Load("art/ui/" + name);
}
