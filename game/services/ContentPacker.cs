using System.Globalization;
using Orun_Plix;
using SkiaSharp;
using UTF;
using Zeza.Engine;

namespace Zeza;

/// <summary>Makes the bundles that games download out of the content folder: levels, their texts, what levels share, mini games, and the posters.</summary>
public static class ContentPacker
{
    const float PosterScale = 1.5f;

    static readonly string[] shared = ["art/kit", "art/cast", "levels/common"];

    /// <summary>Packs what has changed since it was packed last, and gives the names of the new bundles.</summary>
    /// <param name="target">A content folder for the server.</param>
    public static IEnumerable<string> Pack(string content, string target)
    {
        foreach (var (bundle, sources, files) in Bundles(content))
        {
            var path = Path.Combine(target, bundle);
            var changed = sources.Select(source => Path.Combine(content, source)).SelectMany(AllBelow).Select(File.GetLastWriteTimeUtc).DefaultIfEmpty().Max();
            // A bundle is as old as what is in it: an update may bring files that are older than the last packing.
            if (changed == default || File.GetLastWriteTimeUtc(path) == changed) continue;
            Bundle.Pack(path, files());
            File.SetLastWriteTimeUtc(path, changed);
            yield return bundle;
        }
    }

    static IEnumerable<(string Bundle, string[] Sources, Func<IEnumerable<(string, byte[])>> Files)> Bundles(string content)
    {
        // Where the server looks for them: folders that only tell versions and platforms apart are left out.
        yield return (UtilityData.Bundles + "commonassets/" + DataManager.CommonBundle, shared, () => Read(content, shared));
        foreach (var folder in Directory.EnumerateDirectories(Path.Combine(content, "levels")))
        {
            if (!int.TryParse(Path.GetFileName(folder), out var level)) continue;
            string[] whole = [$"levels/{level}"], texts = [$"levels/{level}/texts"];
            var chapter = AddressableLink.FolderOf(UtilityClass.GetCategoryFromLevelNumber(level));
            yield return ($"{UtilityData.Bundles}{chapter}/{UtilityClass.GetZezaAddressableBundleName(level)}", whole, () => Read(content, whole));
            yield return ($"{UtilityData.Bundles}languagesheet/{UtilityData.LOCALIZATION_FILE_NAME}{level}", texts, () => Read(content, texts));
        }
        foreach (var game in MiniGame.All)
        {
            string[] whole = [$"games/{game.State}"];
            string bundle = UtilityData.Bundles + (game.IsDownloadable ? "earncoingamesnew3/earnedcoins_p{0}" : "earncoingames1/earnedcoins_p{0}_scenes_all.bundle");
            yield return (string.Format(CultureInfo.InvariantCulture, bundle, game.State), whole, () => Read(content, whole));
        }
        yield return (PosterFeed.BundlePath, [PosterFeed.Folder], () => Read(content, [PosterFeed.Folder]));
        const string posters = "art/ui/posters.svg";
        var drawn = new Lazy<(string, byte[])[]>(() => [.. Posters(Path.Combine(content, posters))]);
        yield return ("LocalLevelBundle/fullpromotionImages", [posters], () => drawn.Value);
        yield return ("LocalLevelBundle/fullpromotion", [posters], () => drawn.Value);
    }

    // Folders too: one is as new as the last file that was taken out of it.
    static IEnumerable<string> AllBelow(string source) =>
        File.Exists(source) ? [source]
        : Directory.Exists(source) ? Directory.EnumerateFileSystemEntries(source, "*", SearchOption.AllDirectories).Append(source)
        : [];

    static IEnumerable<(string, byte[])> Read(string content, string[] sources) =>
        from source in sources
        let folder = Path.Combine(content, source)
        where Directory.Exists(folder)
        from file in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal)
        select (Path.GetRelativePath(content, file).Replace('\\', '/'), File.ReadAllBytes(file));

    // Each game has a picture for every kind that it belongs to, by its place there.
    static IEnumerable<(string, byte[])> Posters(string file)
    {
        var pictures = new Dictionary<string, byte[]>();
        foreach (var type in Enum.GetValues<FullPromotionType>())
            foreach (var (place, game) in PromotedGames.Of(type).Index())
            {
                if (!pictures.TryGetValue(game.Name, out var picture)) picture = pictures[game.Name] = Poster(file, game.Name);
                yield return ($"{type}{place}.png", picture);
            }
    }

    static byte[] Poster(string file, string name)
    {
        var drawing = Drawing.LoadPiece(file, name, "warm");
        var (left, top) = (drawing.Box.Left, drawing.Box.Top);
        // The piece has the same border on all sides.
        using var surface = SKSurface.Create(new SKImageInfo((int)((drawing.Box.Right + left) * PosterScale), (int)((drawing.Box.Bottom + top) * PosterScale)));
        if (drawing.Layers[0].Render(PosterScale) is { } picture)
            surface.Canvas.DrawImage(picture.Image, picture.Box.Left * PosterScale, picture.Box.Top * PosterScale, SKSamplingOptions.Default);
        using var shot = surface.Snapshot();
        using var png = shot.Encode(SKEncodedImageFormat.Png, 100);
        return png.ToArray();
    }
}
