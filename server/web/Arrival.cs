using System.Text;
using Microsoft.AspNetCore.Http.Features;

namespace Zeza.Server;

/// <summary>A long text that was taken in piece by piece: what is only announced takes no room.</summary>
sealed class Arrival : IDisposable
{
    readonly List<IDisposable> rooms = [];

    public string Text { get; private set; } = "";

    /// <exception cref="BadHttpRequestException">It is longer than <paramref name="most"/> bytes, or there is no room for it.</exception>
    public static async Task<Arrival> Of(HttpContext context, int most)
    {
        context.Features.Get<IHttpMaxRequestBodySizeFeature>()!.MaxRequestBodySize = most;
        var arrival = new Arrival();
        try
        {
            using var all = new MemoryStream();
            var piece = new byte[Bounds.Short];
            for (int count; (count = await context.Request.Body.ReadAsync(piece, context.RequestAborted)) > 0; all.Write(piece, 0, count))
                arrival.rooms.Add(Bounds.Room(context, count));
            all.Position = 0;
            using var reader = new StreamReader(all, Encoding.UTF8);
            arrival.Text = await reader.ReadToEndAsync(context.RequestAborted);
            return arrival;
        }
        catch
        {
            arrival.Dispose();
            throw;
        }
    }

    public void Dispose() => rooms.ForEach(room => room.Dispose());
}
