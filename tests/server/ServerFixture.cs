/*
 * Gives a class of tests a running ZezaServer on a temporary folder, with an HttpClient aimed at
 * it. xUnit awaits InitializeAsync before the first test and DisposeAsync after the last, so
 * Server and Http are null until the former has run. The tests of a class share this server and
 * whatever it has stored, so they need names and paths of their own to keep out of each other's
 * way.
 */
using System.Collections.Concurrent;
using System.Net.Http.Json;
using System.Text.Json.Nodes;
using Zeza.Server;

namespace Zeza.Tests;

/// <summary>A server of its own for a class of tests, and short ways to talk to it.</summary>
public sealed class ServerFixture : IAsyncLifetime
{
    readonly string folder = Directory.CreateTempSubdirectory("zeza-server-").FullName;

    public ZezaServer Server { get; private set; } = null!;
    public HttpClient Http { get; private set; } = null!;
    public ConcurrentQueue<string> Log { get; } = [];
    public string ContentFolder => Path.Combine(folder, "content");

    public async ValueTask InitializeAsync()
    {
        Directory.CreateDirectory(Path.Combine(ContentFolder, "feeds"));
        Server = await ZezaServer.Start(new ServerOptions
        {
            DataFolder = Path.Combine(folder, "data"),
            ContentFolders = [ContentFolder],
            Location = new("Iceland", "Capital Region", "Reykjavík"),
            Log = Log.Enqueue,
        });
        Http = new HttpClient { BaseAddress = Server.Address };
    }

    public async ValueTask DisposeAsync()
    {
        Http.Dispose();
        await Server.DisposeAsync();
        // Comes last, because the server has its data and content under this folder until it has
        // stopped.
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>Posts a form and gives the reply's text, which must be a success.</summary>
    public Task<string> Post(string path, params (string Name, string Value)[] fields) => Http.Post(path, fields);

    public Task<string> AddPlayer(string name) => Post("new/addplayer.php", ("PlayerUserID", ""), ("PlayerUserName", name));

    public async Task<JsonArray> Documents(string collection) => (await Http.GetFromJsonAsync<JsonArray>("documents/" + collection))!;
}

static class HttpExtensions
{
    public static async Task<string> Post(this HttpClient http, string path, params (string Name, string Value)[] fields)
    {
        using var form = new FormUrlEncodedContent(fields.Select(field => KeyValuePair.Create(field.Name, field.Value)));
        using var reply = await http.PostAsync(path, form);
        // The path and status number go into the failure message, as in "games/code: 404", because
        // the reply's text is not read then.
        Assert.True(reply.IsSuccessStatusCode, $"{path}: {(int)reply.StatusCode}");
        return await reply.Content.ReadAsStringAsync();
    }
}
