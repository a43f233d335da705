using System.Collections.Concurrent;
using Zeza.Engine.Art;
using Zeza.Engine.SceneFiles;

namespace Zeza.Engine;

partial class ContentLibrary
{
    readonly ConcurrentDictionary<(Type, string), Lazy<object>> data = new();

    internal Images Images => stage.Images;

    /// <summary>The record in a file of the folder data, by its path there; read once.</summary>
    /// <exception cref="SceneException">Something is wrong in the file.</exception>
    public T Data<T>(string path) where T : DataFile =>
        (T)Data(typeof(T), FindFile(null, path, "data", ".data") ?? throw new FileNotFoundException($"There is no data file {path}"));

    /// <summary>As <see cref="Data{T}"/>, by its path in the content folder; a downloaded copy comes before the game's own.</summary>
    public T NewestData<T>(string path) where T : DataFile
    {
        string[] copies;
        lock (folders) copies = [.. folders.Skip(1).Select(folder => Path.Combine(folder, path))];
        return Data<T>(Array.Find(copies, copy => File.Exists(copy + ".data")) ?? path);
    }

    object Data(Type type, ContentFile file) => data.GetOrAdd((type, file.Path), _ => new Lazy<object>(() => new SceneReader(this).ReadData(file, type))).Value;

    /// <summary>Whether values of a type lie in the content folder and are named by their path.</summary>
    internal static bool Keeps(Type type) => type == typeof(Image) || type == typeof(Clip) || type.IsSubclassOf(typeof(DataFile));

    /// <summary>The picture, sound or record that a file names; none with the reason if there is no such thing.</summary>
    internal object? Get(Type type, string text, ContentFile from, out string fault)
    {
        fault = "";
        if (type == typeof(Clip))
        {
            if (text.StartsWith("voice:", StringComparison.Ordinal)) return stage.Sounds.Load(text, Beside(from).Last());
            if (FindFile(from, text, "sound", "") is { } sound) return stage.Sounds.Load(PathIn(sound));
            fault = $"there is no sound {text}; expected a file such as effects/coins.ogg, or voice:KEY";
            return null;
        }
        if (type == typeof(Image))
        {
            string[] parts = text.Split('#');
            if (FindFile(from, parts[0], "art", "") is not { } picture)
                fault = $"there is no picture {text}; expected a file such as door.png, or a piece of a drawing such as items.svg#key";
            else if (parts.Length == 2 && DrawingFile.Open(picture.Path)[parts[1]] is null) fault = $"{parts[0]} has no piece {parts[1]}";
            else return stage.Images.Load(PathIn(picture) + text[parts[0].Length..]);
            return null;
        }
        if (FindFile(from, text, "data", ".data") is { } file) return Data(type, file);
        fault = $"there is no data file {text}; expected its path below data";
        return null;
    }

    // Scripts name things by their path in the content folder; the same thing must be the same object for them.
    string PathIn(ContentFile file) => IsOwn(file.Path) ? Path.GetRelativePath(own, file.Path).Replace('\\', '/') : file.Path;
}
