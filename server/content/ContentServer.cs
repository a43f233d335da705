using System.Text.RegularExpressions;
using Microsoft.AspNetCore.StaticFiles;
using Microsoft.Extensions.FileProviders;
using Microsoft.Net.Http.Headers;

namespace Zeza.Server;

/// <summary>
/// The two content servers, which hold the same files. They name some folders differently, so the folders
/// that only tell versions and platforms apart are skipped, and each file lies on the disk once.
/// </summary>
public static partial class ContentServer
{
    static readonly string[] Bases = ["first", "alternate"];
    static readonly FileExtensionContentTypeProvider Types = new();

    public static void Map(WebApplication app, IReadOnlyList<string> folders)
    {
        // The feeds have kept their addresses, but lie together in a folder of their own.
        var roots = folders.SelectMany(folder => new[] { folder, Path.Combine(folder, "feeds") }).Where(Directory.Exists);
        var files = new CompositeFileProvider(roots.Select(root => new PhysicalFileProvider(Path.GetFullPath(root))));
        foreach (var start in Bases) app.MapMethods(start + "/{**path}", [HttpMethods.Get, HttpMethods.Head], context => Send(context, files));
    }

    static Task Send(HttpContext context, IFileProvider files)
    {
        var path = string.Join('/', PathName.Split(context).Where(folder => !SkippedFolder().IsMatch(folder)));
        var file = files.GetFileInfo(path);
        // The settings hold the game's keys.
        if (!file.Exists || file.PhysicalPath is null || file.Name.Equals("settings.json", StringComparison.OrdinalIgnoreCase))
            return Reply.Status(context, StatusCodes.Status404NotFound);

        var tag = new EntityTagHeaderValue($"\"{file.LastModified.UtcTicks:x}-{file.Length:x}\"");
        var type = Types.TryGetContentType(path, out var known) ? known : "application/octet-stream";
        return Results.File(file.PhysicalPath, type, lastModified: file.LastModified, entityTag: tag, enableRangeProcessing: true)
            .ExecuteAsync(context);
    }

    [GeneratedRegex("^(androidassets|version[0-9]+Bundle)$")]
    private static partial Regex SkippedFolder();
}
