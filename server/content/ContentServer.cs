using System.Text.RegularExpressions;
using Microsoft.Extensions.FileProviders;
using Microsoft.Net.Http.Headers;

namespace Zeza.Server;

/// <summary>
/// The two content servers, which hold the same files. They name some folders differently, so the folders
/// that only tell versions and platforms apart are skipped, and each file lies on the disk once.
/// </summary>
public static partial class ContentServer
{
    public static readonly string[] Bases = ["first", "alternate"];

    public static void Map(WebApplication app, IReadOnlyList<string> folders)
    {
        var files = new CompositeFileProvider(folders.Where(Directory.Exists).Select(folder => new PhysicalFileProvider(Path.GetFullPath(folder))));
        foreach (var start in Bases)
        {
            app.MapMethods(start + "/{**path}", [HttpMethods.Get, HttpMethods.Head], context => Send(context, files));
        }
    }

    static Task Send(HttpContext context, IFileProvider files)
    {
        var path = string.Join('/', PathName.Split(context).Where(folder => !SkippedFolder().IsMatch(folder)));
        var file = files.GetFileInfo(path);
        if (!file.Exists || file.PhysicalPath is null) return Reply.Status(context, StatusCodes.Status404NotFound);

        var changed = new DateTimeOffset(file.LastModified.UtcTicks / TimeSpan.TicksPerSecond * TimeSpan.TicksPerSecond, TimeSpan.Zero);
        var tag = new EntityTagHeaderValue($"\"{file.LastModified.UtcTicks:x}-{file.Length:x}\"");
        var type = Path.GetExtension(path) switch
        {
            ".xml" => "text/xml",
            ".html" => "text/html",
            ".css" => "text/css",
            _ => "application/octet-stream",
        };
        return Results.File(file.PhysicalPath, type, lastModified: changed, entityTag: tag, enableRangeProcessing: true).ExecuteAsync(context);
    }

    [GeneratedRegex("^(androidassets|version[0-9]+Bundle)$")]
    private static partial Regex SkippedFolder();
}
