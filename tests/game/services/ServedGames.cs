/*
 * Starts a ZezaServer on a temporary folder of its own before a class's tests run, and afterwards
 * stops it and deletes the folder.
 */
using Zeza.Engine;
using Zeza.Server;

namespace Zeza.Tests;

/// <summary>A server for the games of a class of tests.</summary>
public sealed class ServedGames : IAsyncLifetime
{
    readonly string folder = Directory.CreateTempSubdirectory("zeza-served-").FullName;

    public ZezaServer Server { get; private set; } = null!;
    public Uri Address => Server.Address;
    public string Content => Path.Combine(folder, "content");

    public async ValueTask InitializeAsync()
    {
        Directory.CreateDirectory(Content);
        Server = await ZezaServer.Start(new ServerOptions { DataFolder = folder, ContentFolders = [Content, new StageOptions().ContentFolder] });
    }

    public async ValueTask DisposeAsync()
    {
        // The server ends first, since it keeps its data in the folder that goes next.
        await Server.DisposeAsync();
        Directory.Delete(folder, recursive: true);
    }
}
