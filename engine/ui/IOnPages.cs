namespace Zeza.Engine;

/// <summary>What is read on a page without being one, as a text that lies on it.</summary>
public interface IOnPages
{
    /// <summary>Takes Escape if there is something to read, and tells whether that was so.</summary>
    bool TakeEscape();
}
