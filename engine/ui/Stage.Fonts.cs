namespace Zeza.Engine;

public sealed partial class Stage
{
    /// <summary>The faces that texts are set in, and their language.</summary>
    public Fonts Fonts => field ??= new Fonts(Path.Combine(Options.ContentFolder, "fonts"));
}
