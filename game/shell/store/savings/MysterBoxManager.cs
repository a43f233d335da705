using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Three parcels that nobody came for; who finishes a chapter may open one.</summary>
public sealed class MysterBoxManager : ListeningComponent
{
    public SceneEvent OnClosed = new();

    protected override void OnShown() { }

    /// <summary>Opens the page unless the current chapter has had its box, and tells whether it did.</summary>
    public bool OfferForChapter() => false;
}
