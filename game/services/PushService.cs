using UTF;
using Zeza.Engine;
using Zeza.Server;

namespace Orun_Plix;

/// <summary>A message that a friend's game sent to this device.</summary>
public sealed record PushMessage(string Type, string Body);

/// <summary>Brings messages to this device. Those that come while the game is closed wait for it.</summary>
public static class PushService
{
    /// <summary>The address of this device, always the same.</summary>
    /// <exception cref="HttpRequestException">The service can't be reached.</exception>
    public static Task<string> GetToken() =>
        WebRequest.Post(Settings.Current.Server + "push/token", ("DeviceID", Stage.Current.Device.Id)).Answer();

    public static WebLines Listen(string token, Action<PushMessage> received)
    {
        string messages = PushRelay.MessagesOf(token);
        return CloudDocuments.Listen(messages, new Letterbox(messages, received).Hear);
    }
}
