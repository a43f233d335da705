using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Zeza.Server;

/// <summary>Writes whole replies: their exact bytes, with a length and no mark or newline around them.</summary>
public static class Reply
{
    static readonly JsonSerializerOptions plain = new(JsonSerializerDefaults.Web) { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public static Task Text(HttpContext context, string text) => Send(context, Encoding.UTF8.GetBytes(text), "text/plain; charset=utf-8");

    public static Task JsonText(HttpContext context, string json) => Json(context, Encoding.UTF8.GetBytes(json));

    public static Task Json(HttpContext context, ReadOnlyMemory<byte> json) => Send(context, json, "application/json");

    public static Task JsonOf<T>(HttpContext context, T value) => JsonText(context, JsonSerializer.Serialize(value, plain));

    public static Task Status(HttpContext context, int status)
    {
        context.Response.StatusCode = status;
        return Task.CompletedTask;
    }

    static Task Send(HttpContext context, ReadOnlyMemory<byte> bytes, string type)
    {
        context.Response.ContentType = type;
        context.Response.ContentLength = bytes.Length;
        return Write(context, bytes, context.RequestAborted);
    }

    /// <summary>Writes a part of an answer, piece by piece, so that a caller who doesn't read is soon found out.</summary>
    public static async Task Write(HttpContext context, ReadOnlyMemory<byte> bytes, CancellationToken ended)
    {
        const int piece = 64 * 1024;
        for (; bytes.Length > piece; bytes = bytes[piece..]) await context.Response.Body.WriteAsync(bytes[..piece], ended);
        await context.Response.Body.WriteAsync(bytes, ended);
    }
}
