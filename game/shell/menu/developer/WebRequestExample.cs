using Zeza.Engine;

namespace Orun_Plix;

/// <summary>For developers: asks the time server once, and writes its answer to the log.</summary>
public sealed class WebRequestExample : Component
{
    protected override void OnStarted() => DataManager.Instance.AskServerTime(now =>
    {
        if (now == DateTime.MinValue) Log.Error("Failed to parse DateTime from the response.");
        else Log.Info($"Parsed DateTime: {now:yyyy-MM-dd HH:mm:ss}");
    });
}
