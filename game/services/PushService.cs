using UTF;
using Zeza.Engine;
using Zeza.Server;

namespace Orun_Plix;

/// <summary>A message that a friend's game sent to this device.</summary>
public sealed record PushMessage(string Type, string Body);

/// <summary>Brings messages to this device. Those that come while the game is closed wait for it.</summary>
public static class PushService
{
    const int DeletedAtOnce = 16; // after a long time away there are many

    /// <summary>The address of this device, always the same.</summary>
    /// <exception cref="HttpRequestException">The service can't be reached.</exception>
    public static Task<string> GetToken() =>
        WebRequest.Post(Settings.Current.Server + "push/token", ("DeviceID", Stage.Current.Device.Id)).Answer();

    public static WebLines Listen(string token, Action<PushMessage> received)
    {
        var known = new HashSet<string>();
        var messages = PushRelay.MessagesOf(token);
        return CloudDocuments.Listen(messages, waiting =>
        {
            var arrived = waiting.Where(message => known.Add(message.Id)).ToList();
            Log.Watch(Delete(messages, arrived), "Deleting messages");
            foreach (var message in arrived) received(new PushMessage(message.TextOf("Type") ?? "", message.TextOf("Body") ?? ""));
        });
    }

    static async Task Delete(string messages, List<CloudDocument> shown)
    {
        foreach (var some in shown.Chunk(DeletedAtOnce)) await Task.WhenAll(some.Select(message => CloudDocuments.Delete($"{messages}/{message.Id}")));
    }
}
