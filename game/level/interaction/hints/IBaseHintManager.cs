namespace Zeza_Common;

/// <summary>Shows a hint that has been granted.</summary>
public interface IBaseHintManager
{
    void OnHint();
}
