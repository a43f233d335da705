namespace Zeza.Engine;

/// <summary>Finds objects and components in all open scenes; the first in file order wins, none is an answer.</summary>
public sealed class Search(Scenes scenes)
{
    public IEnumerable<SceneObject> Objects(bool hiddenToo = false) =>
        scenes.Open.ToArray().SelectMany(s => s.Objects(hiddenToo));

    public T? First<T>(bool hiddenToo = false) where T : class =>
        All<T>(hiddenToo).FirstOrDefault();

    public IEnumerable<T> All<T>(bool hiddenToo = false) where T : class =>
        SceneObject.On<T>(Objects(hiddenToo));

    public SceneObject? ByName(string name) => Objects().FirstOrDefault(o => o.Name == name);
}
