using System.Runtime.ExceptionServices;

namespace Zeza.Engine.SceneFiles;

/// <summary>Turns a content file into a plan that builds its objects, or says all that is wrong with it.</summary>
internal sealed partial class SceneReader(ContentLibrary library)
{
    const int DeepestInclude = 10;

    readonly Faults faults = new();
    readonly Room room = new();
    readonly Queue<(Unit Unit, TemplateNode? Template)> units = new();
    bool downloaded; // holds for all that the file takes in or copies, too

    /// <summary>Reads a scene file.</summary>
    public SceneFile ReadScene(ContentFile file, string name)
    {
        var root = ReadRoot(file, "scene");
        if (root["name"] is { } said && said != name) faults.Add(root, $"the scene is called {said}, but its file {name}: both must be the same");
        RefuseOthers(root, ["name", "uses"]);

        Fetch(root);
        var unit = new Unit(null);
        var scope = new Scope(null, unit);
        DeclareTemplates(root, scope);
        foreach (var element in root.Children)
            if (element.Name != "template" && !AddObject(element, null, scope))
                faults.Add(element, $"<{element.Name}> can't stand at the top of a scene; there stand <object>, <copy>, <template>, <include>");
        units.Enqueue((unit, null));
        var plans = PlanAll();
        faults.ThrowIfAny();
        return new SceneFile(name, plans[unit], [.. plans.Where(p => p.Key.Outer == unit).Select(p => p.Value)], drawings.Files);
    }

    /// <summary>Reads a file that is one template.</summary>
    public TemplatePlan ReadTemplate(ContentFile file, string name)
    {
        var root = ReadRoot(file, "template");
        Fetch(root);
        var template = Declare(root, new Scope(null, new Unit(null)), name);
        PlanAll();
        faults.ThrowIfAny();
        return template.Plan;
    }

    /// <summary>Reads a file that is one record.</summary>
    /// <param name="wanted">The class that it must be of, if one is wanted.</param>
    public object ReadData(ContentFile file, Type? wanted)
    {
        var root = ReadRoot(file, wanted?.Name);
        if ((wanted ?? ComponentTypes.FindData(root.Name)) is not { } known)
        {
            faults.Add(root, $"there is no class of data files {root.Name}");
            throw faults.Thrown();
        }
        var (type, unit) = (DataType.Of(known), new Unit(null));
        root.Attributes.RemoveAll(a => a.Name == "uses");
        var settings = ReadMembers(root, type, new Context(file, new Scope(null, unit), unit));
        CheckWhole(root, type, settings);
        faults.ThrowIfAny();
        var record = new RecordPlan(type, root, [.. settings]).Make(new Frame(null, [], []), null);
        foreach (string fault in ((DataFile)record).Check()) faults.Add(root, fault);
        faults.ThrowIfAny();
        return record;
    }

    Element ReadRoot(ContentFile file, string? word)
    {
        downloaded |= library.IsDownloaded(file);
        var root = Element.Read(file, faults);
        if (root is not null && root.Name != (word ?? root.Name)) faults.Add(root, $"the file begins with <{root.Name}>, expected <{word}>");
        faults.ThrowIfAny();
        Include(root!, [file.Path]);
        return root!;
    }

    /// <summary>Puts the content of other files where they are included.</summary>
    void Include(Element element, string[] open)
    {
        if (!element.Children.Exists(child => child.Name == "include"))
        {
            foreach (var child in element.Children) Include(child, open);
            return;
        }
        var taken = OnAllCores(element.Children.ToArray(), child =>
        {
            if (child.Name == "include") return Included(child, open);
            Include(child, open);
            return [child];
        });
        element.Children.Clear();
        foreach (var elements in taken) element.Children.AddRange(elements);
    }

    List<Element> Included(Element include, string[] open)
    {
        if (FileOf(include, open, out string fault) is not { } file)
        {
            faults.Add(include, fault);
            return [];
        }
        if (Element.Read(file, faults) is not { } root) return [];
        FillParameters(root, include);
        room.Take(root);
        Include(root, [.. open, file.Path]);
        return root.Children;
    }

    /// <summary>The file to take in; none with the reason if there is none, or it may not be taken in here.</summary>
    /// <param name="open">The files around it.</param>
    ContentFile? FileOf(Element include, string[] open, out string fault)
    {
        fault = "";
        if (include["src"] is not { } source) fault = "<include> needs src, the file to take in";
        else if ((library.FileFrom(include.File, source, "scenes") ?? library.FileFrom(include.File, source, "templates")) is not { } found)
            fault = $"there is no file {source}, neither beside this one nor in the content folder";
        else if (open.Contains(found.Path)) fault = $"{source} takes in itself";
        else if (open.Length > DeepestInclude) fault = $"files take in each other more than {DeepestInclude} deep";
        else return found with { IncludedBy = include.File };
        return null;
    }

    /// <summary>Gives a file that is taken in the values that it asks for.</summary>
    void FillParameters(Element root, Element include)
    {
        string source = include["src"]!;
        var values = new Dictionary<string, string>();
        foreach (var parameter in root.Children.Where(c => c.Name == "param"))
        {
            string name = parameter["name"] ?? "";
            if ((include[name] ?? parameter["value"]) is { } value) values[name] = Room.Checked(value, include);
            else faults.Add(include, $"{source} needs {name}=\"…\"");
        }
        foreach (var attribute in include.Attributes)
            if (attribute.Name != "src" && !values.ContainsKey(attribute.Name))
                faults.Add(include.File, attribute.Line, $"{source} has no parameter {attribute.Name}; {Faults.Expected(attribute.Name, values.Keys)}");
        root.Children.RemoveAll(c => c.Name == "param");
        if (values.Count > 0) root.Fill(values);
    }

    // Templates wait in the queue until all objects around them are known, since their values may name these.
    Dictionary<Unit, ObjectsPlan> PlanAll()
    {
        var known = new List<(Unit Unit, TemplateNode? Template)>();
        while (units.TryDequeue(out var next))
        {
            known.Add(next);
            if (next.Template is { } template) Expand(template, AddNode(template.Element, null, next.Unit));
            int number = 0;
            foreach (var node in next.Unit.Roots.SelectMany(r => r.Tree())) node.Number = number++;
        }
        var plans = new Dictionary<Unit, ObjectsPlan>();
        foreach (var (unit, template) in known)
        {
            var plan = new ObjectsPlan(OnAllCores([.. unit.Roots.SelectMany(r => r.Tree())], Plan));
            plans[unit] = plan;
            template?.Plan.Objects = plan;
        }
        return plans;
    }

    /// <summary>Makes something of each thing, in their order.</summary>
    static TMade[] OnAllCores<T, TMade>(T[] things, Func<T, TMade> make)
    {
        var made = new TMade[things.Length];
        try
        {
            Parallel.For(0, things.Length, i => made[i] = make(things[i]));
        }
        catch (AggregateException e)
        {
            // Whoever opens the scene asks what kind of failure it was.
            ExceptionDispatchInfo.Throw(e.Flatten().InnerExceptions[0]);
        }
        return made;
    }

    ObjectPlan Plan(ObjectNode node) =>
        new(node.Id, NameOf(node), node.Parent?.Number ?? -1, PlanWords(node), [.. node.Components.Select(c => Plan(c, node))]);

    // Without a name the log couldn't say where something happened.
    static string NameOf(ObjectNode node) => node.Id ?? node.Components.FirstOrDefault()?.Type.Name ?? "object";

    ComponentPlan Plan(ComponentNode component, ObjectNode node)
    {
        var type = DataType.Of(component.Type);
        var settings = component.Changes.SelectMany(c => ReadMembers(c.Element, type, new Context(c.Element.File, c.Scope, node.Unit))).ToList();
        var at = component.Changes.Count > 0 ? component.Changes[^1].Element : node.At; // For a copy: what its own file says, not the template.
        CheckWhole(at, type, settings);
        return new ComponentPlan(type, at, [.. component.Drawn, .. PartOf(node, component.Type), .. settings]);
    }

    void RefuseOthers(Element element, string[] known)
    {
        foreach (var attribute in element.Attributes)
            if (!known.Contains(attribute.Name))
                faults.Add(element.File, attribute.Line, $"<{element.Name}> has no {attribute.Name}; {Faults.Expected(attribute.Name, known)}");
    }
}
