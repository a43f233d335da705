using System.Collections.Concurrent;
using Zeza.Engine.SceneFiles;

namespace Zeza.Engine;

partial class ContentLibrary
{
    /// <summary>Reads and builds scenes as a game would, and gives all that is wrong with them.</summary>
    /// <param name="names">The scenes; none means every scene and template there is.</param>
    /// <param name="look">Is shown each scene that could be built, to ask more of it than a game does.</param>
    public IReadOnlyList<SceneFault> Check(IReadOnlyCollection<string> names, Action<WrittenScene>? look = null)
    {
        var faults = new ConcurrentBag<SceneFault>();
        var read = new ConcurrentBag<SceneFile>();
        Parallel.ForEach(names.Count > 0 ? names : SceneNames, name => Try(name, () => read.Add((SceneFile)Scene(name))));
        // Components may ask for the stage when they are made, which belongs to one thread.
        Parallel.ForEach(names.Count > 0 ? read.SelectMany(scene => scene.Drawings).Distinct() : Files(".svg"), file => Try(file, () => CheckDrawing(file)));
        foreach (var scene in read) Try(scene.Name, () => CheckScene(scene));
        if (names.Count == 0)
        {
            foreach (string file in Files(".template")) Try(file, () => Check(ReadTemplate(Path.ChangeExtension(file, null))));
            foreach (string file in Files(".data")) Try(file, () => new SceneReader(this).ReadData(Open(file), null));
            foreach (var same in Files(".scene").GroupBy(Path.GetFileName).Where(g => g.Count() > 1))
                faults.Add(new SceneFault(Open(same.Last()).Shown, 1, $"{Open(same.First()).Shown} has the same name"));
        }
        return [.. faults.Distinct().OrderBy(f => f.File, StringComparer.Ordinal).ThenBy(f => f.Line)];

        void CheckScene(SceneFile file)
        {
            var written = new WrittenScene(new Scene(stage, file.Name));
            foreach (var fault in file.Build(written.Scene, written).Thrown().Faults) faults.Add(fault);
            look?.Invoke(written);
        }

        void Check(ObjectsPlan template)
        {
            var found = new Faults();
            template.Check(template.Build(new Scene(stage, "check"), null, null), found);
            found.ThrowIfAny();
        }

        void CheckDrawing(string file)
        {
            foreach (var drawing in Drawing.PiecesOf(file).Select(piece => Drawing.LoadPiece(file, piece)).Prepend(Drawing.Load(file)))
                foreach (var fault in drawing.Check()) faults.Add(FaultOf(fault));
        }

        SceneFault FaultOf(DrawingException fault) => new(Open(fault.File).Shown, fault.Line, fault.Fault);

        void Try(string what, Action check)
        {
            try
            {
                check();
            }
            catch (SceneException e)
            {
                foreach (var fault in e.Faults) faults.Add(fault);
            }
            catch (DrawingException e)
            {
                faults.Add(FaultOf(e));
            }
            catch (Exception e)
            {
                faults.Add(new SceneFault(what, 0, e.Message));
            }
        }
    }
}
