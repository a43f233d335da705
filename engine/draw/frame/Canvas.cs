namespace Zeza.Engine;

/// <summary>Keeps everything below its object in place on the screen while views move: for widgets.</summary>
/// <remarks>It lies over all views, or, when it names one, among the things that this one shows.</remarks>
public sealed class Canvas : Component
{
    public View? View { get; set; }
}
