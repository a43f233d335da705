using System.Collections;
using System.Xml;
using UTF;
using Zeza;
using Zeza.Engine;

namespace Orun_Plix;

// A feed tells which posters there are. All of them come in one bundle, once a run.
public sealed partial class Billboard
{
    const string LastLoaded = "LastPoster";

    /// <summary>How long a server may be silent: both must have had their turn while the player still waits.</summary>
    const float TimeLimit = 2;

    Task<string>? download;
    int downloads;

    /// <summary>Later, on the main thread, comes an ad or an error.</summary>
    public void Load(AdKind kind, string adUnitId, Action<Ad> loaded, Action<AdError> failed)
    {
        StartRoutine(Steps());

        IEnumerator Steps()
        {
            yield return Wait.Until(() => Settings.Current.Server.Length > 0 && OwnServer.IsReady);
            var fetch = Fetch(kind, adUnitId);
            yield return Wait.For(fetch);
            if (fetch.Exception?.InnerException is { } e) failed(IsSpoiled(e) ? AdError.Spoiled(e.Message) : AdError.Connection(e.Message));
            else if (fetch.Result is { } ad) loaded(ad);
            else failed(AdError.NoFill);
        }
    }

    async Task<Ad?> Fetch(AdKind kind, string adUnitId)
    {
        var feed = await FromEitherServer($"{PosterFeed.Path}?unit={Uri.EscapeDataString(adUnitId)}", at => WebRequest.Get(at, TimeLimit));
        var offered = PosterFeed.Offered(feed.Text, kind, Stage.Content.SceneNames);
        if (offered.Length == 0) return null;
        try
        {
            var ad = new Ad(this, kind, await (download ??= Download()), Next(offered), offered);
            await Prepare(PathOf(ad.Folder, ad.Poster));
            await Prepare(kind == AdKind.Banner ? Strip : Frame);
            return ad;
        }
        catch
        {
            download = null; // the next load gets the bundle anew
            throw;
        }
    }

    // Each download has a folder of its own, for what was read from the last one is remembered by its path.
    async Task<string> Download()
    {
        var all = Path.Combine(Stage.Options.DataFolder, "Posters");
        if (downloads == 0 && Directory.Exists(all)) Directory.Delete(all, recursive: true);
        var folder = Path.GetFullPath(Path.Combine(all, $"{++downloads}"));
        var file = Path.Combine(all, $"{downloads}.bundle");
        await FromEitherServer(PosterFeed.BundlePath, at => WebRequest.Download(at, file, TimeLimit));
        await Stage.Await(Task.Run(() => Bundle.Unpack(file, folder)));
        Stage.Content.AddFolder(folder);
        return folder;
    }

    static async Task<WebRequest> FromEitherServer(string path, Func<string, WebRequest> ask)
    {
        var request = await BothServers.Try(async second => await ask(second ? UtilityData.Alternate(path) : UtilityData.First(path)));
        return request.Good ? request : throw new HttpRequestException(request.Error);
    }

    // Reading and drawing are done here, so that a press shows the poster at once.
    async Task Prepare(string path)
    {
        var template = await Stage.Await(Task.Run(() => Stage.Content.Template(path)));
        var copy = template.Copy(Object, hidden => hidden.Hide());
        var drawn = Stage.Await(Stage.Images.MakeReady(copy));
        copy.Destroy();
        await drawn;
    }

    /// <summary>The posters take turns, also from one run to the next. One for what the player has begun comes only if there is no other.</summary>
    PosterOffer Next(PosterOffer[] offered)
    {
        int last = Array.FindIndex(offered, poster => poster.Name == Stage.Prefs.Text(LastLoaded));
        var next = offered[(last + 1)..].Concat(offered[..(last + 1)]).OrderBy(IsPlayed).ThenBy(poster => poster.Name == lastShown).First();
        Stage.Prefs.Set(LastLoaded, next.Name);
        return next;
    }

    static bool IsPlayed(PosterOffer poster) => Stage.Current.Scenes.IsLoaded(poster.Shows) || Array.Exists(Chapter.All, chapter =>
        DataManager.Instance.levelData[chapter.Category].IsAnyBegun && chapter.LevelsOut.Any(level => UtilityClass.GetCurrentSceneName(level) == poster.Shows));

    static string PathOf(string folder, string poster) => Path.Combine(folder, PosterFeed.Folder, poster);

    static bool IsSpoiled(Exception e) => e is SceneException or InvalidDataException or IOException or XmlException or InvalidOperationException;
}
