using Orun_Plix;
using Zeza.Engine;

namespace Zeza;

/// <summary>Sets up a stage to play this game: with a window, in a test or for a tool.</summary>
public static class Game
{
    public const string FirstScene = "Zeza_396";

    public static Stage Begin(StageOptions options)
    {
        ComponentTypes.Register(typeof(Game).Assembly);
        var stage = new Stage(options);
        RecordFile.WarmUp();
        return stage;
    }
}
