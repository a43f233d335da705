/*
 * Builds trees of ObjectNode from the elements of a content file, which Plan later turns into
 * plans. DeclareTemplates runs for a scope before its objects are taken, so that a copy can find a
 * template written after it. AddObject then makes a node, Expand gives a copy what its template
 * says, and Describe collects words and component changes and comes back to AddObject for the
 * objects below. Changes are kept with their element and scope, as their values may name objects
 * that come later. Mistakes are gathered in faults, and reading goes on where it can.
 */
namespace Zeza.Engine.SceneFiles;

partial class SceneReader
{
    /// <summary>
    /// Bounds both the copies open inside each other in Expand and the depth of the units that
    /// Declare still puts in the queue.
    /// </summary>
    const int DeepestCopy = 20;

    /// <summary>The words that say where and how an object is, and what they set on it.</summary>
    static readonly Dictionary<string, DataMember> ObjectWords = new (string Word, string Member)[]
    {
        ("name", "Name"), ("at", "At"), ("turn", "Turn"), ("scale", "Scale"), ("size", "Size"), ("pivot", "Pivot"),
        ("hidden", "Shown"), ("alpha", "Alpha"), ("order", "Order"), ("tag", "Tag"), ("layer", "Layer"), ("depth", "Depth"),
    }.ToDictionary(w => w.Word, w => DataType.Of(typeof(SceneObject)).Members[w.Member]);

    /// <summary>
    /// A name without a file is kept as null, so the library is asked once for it. Copies of one
    /// file share its root element, so building a copy must not change it.
    /// </summary>
    readonly Dictionary<string, Element?> templateRoots = [];
    /// <summary>
    /// Counts the Expand calls running inside each other, not the copies made: thirty copies side
    /// by side never raise it above one.
    /// </summary>
    int copiesOpen;

    void DeclareTemplates(Element container, Scope scope)
    {
        foreach (var element in container.Children)
        {
            if (element.Name != "template") continue;
            if (element["id"] is not { } id) faults.Add(element, "<template> needs an id");
            else if (scope.Templates.ContainsKey(id)) faults.Add(element, $"the id {id} is taken by another template");
            else scope.Templates[id] = Declare(element, scope, id);
        }
    }

    /// <summary>
    /// Hands out the template with a plan that is still empty. PlanAll later takes the unit from
    /// the queue, expands the template in it and fills Plan.Objects, so others may refer to the
    /// plan before that.
    /// </summary>
    TemplateNode Declare(Element element, Scope scope, string name)
    {
        var template = new TemplateNode(element, scope, new TemplatePlan(name));
        var unit = new Unit(scope.Unit);
        if (unit.Depth <= DeepestCopy) units.Enqueue((unit, template));
        return template;
    }

    /// <summary>Gives an object all that a template says; its ids are known inside the copy only.</summary>
    void Expand(TemplateNode template, ObjectNode node)
    {
        if (copiesOpen == DeepestCopy)
        {
            faults.Add(template.Element, "the template copies itself");
            return;
        }
        copiesOpen++;
        // Names used in a template are sought in the copy first and then where the template was
        // declared, not where the copy stands. The unit is the node's own, since the new objects
        // are built along with it.
        var scope = new Scope(template.Scope, node.Unit);
        if (template.Element["id"] is { } id) scope.Ids[id] = node;
        DeclareTemplates(template.Element, scope);
        Describe(node, template.Element, scope);
        copiesOpen--;
    }

    /// <summary>Takes an element that makes an object of its own; false for all others.</summary>
    bool AddObject(Element element, ObjectNode? parent, Scope scope)
    {
        if (element.Name is not ("object" or "copy")) return false;
        // The result is true though no node is made: the element was recognised, and false would
        // make Describe try it as a component.
        if (DepthOf(parent) >= Element.Deepest)
        {
            faults.Add(element, $"objects lie more than {Element.Deepest} deep in each other");
            return true;
        }
        var node = AddNode(element, parent, scope.Unit);
        if (node.Id is { } id)
        {
            if (!scope.Ids.TryAdd(id, node)) faults.Add(element, $"the id {id} is taken in line {scope.Ids[id].At.Line}");
            if ((parent?.Art ?? parent?.Drawing?.Art)?.Drawing.Find(id) is not null) faults.Add(element, $"{id} is a layer of the drawing: write <layer id=\"{id}\">");
        }
        PutBehind(node, element);
        // The template comes before the copy's own element, so that Describe finds the parts that
        // a <set> names and the components to change, and lists the copy's changes after the
        // template's.
        if (element.Name == "copy" && FindTemplate(element, scope) is { } template) Expand(template, node);
        Describe(node, element, scope);
        return true;
    }

    static int DepthOf(ObjectNode? node) => node is null ? 0 : 1 + DepthOf(node.Parent);

    /// <summary>Moves an object before a sibling that is to cover it, such as the light of a drawing.</summary>
    void PutBehind(ObjectNode node, Element element)
    {
        if (element["behind"] is not { } cover) return;
        var siblings = node.Parent?.Children ?? node.Unit.Roots;
        // AddNode has just put the node last, so removing it doesn't shift the place found: from
        // a, b, node with behind="a", place is 0 and the order becomes node, a, b.
        int place = siblings.FindIndex(s => s.Id == cover);
        if (place < 0) faults.Add(element, $"behind=\"{cover}\": there is no {cover} beside the object so far; {Faults.Expected(cover, siblings.Select(s => s.Id).OfType<string>())}");
        else
        {
            siblings.Remove(node);
            siblings.Insert(place, node);
        }
    }

    ObjectNode AddNode(Element element, ObjectNode? parent, Unit unit)
    {
        room.TakeObject(element);
        var node = new ObjectNode(unit, parent, element, element["id"]);
        (parent?.Children ?? unit.Roots).Add(node);
        return node;
    }

    TemplateNode? FindTemplate(Element copy, Scope scope)
    {
        if (copy["of"] is not { } name)
        {
            faults.Add(copy, "<copy> needs of, the id of a template");
            return null;
        }
        // The nearest scope wins and files are asked last, so a declared template hides a file of
        // the same name.
        foreach (var around in scope.Outwards())
            if (around.Templates.TryGetValue(name, out var template)) return template;
        // A template from a file gets a scope with nothing around it, so its content can't name
        // objects of the scene that copies it.
        if (TemplateRoot(name) is { } root) return new TemplateNode(root, new Scope(null, new Unit(null)), new TemplatePlan(name));
        faults.Add(copy, $"there is no template {name}; {Faults.Expected(name, scope.Outwards().SelectMany(s => s.Templates.Keys))}");
        return null;
    }

    /// <summary>The first element of a template's file, or none if there is no such file.</summary>
    Element? TemplateRoot(string name)
    {
        if (!templateRoots.TryGetValue(name, out var root)) templateRoots[name] = root = library.TemplateFile(name) is { } file ? ReadRoot(file, "template") : null;
        return root;
    }

    /// <summary>Takes up what an element says of an object: its words, its components and what lies below it.</summary>
    void Describe(ObjectNode node, Element element, Scope scope)
    {
        Draw(node, element, scope);
        // Taken before the children, so that elements of one parent don't change each other's new
        // components. If the object has two Pictures, three <Picture> elements change the first,
        // change the second and add a third.
        var there = node.Components.ToList();
        foreach (var child in element.Children)
        {
            if (child.Name == "template" || AddObject(child, node, scope)) continue;
            if (child.Name == "set") Set(node, child, scope);
            else if (child.Name == "layer") DescribeLayer(node, child, scope);
            else AddComponent(node, child, scope, there);
        }
        // Attributes come after the children, so that one such as Picture.Colour can also reach a
        // component that a child element has just added.
        foreach (var attribute in element.Attributes)
        {
            if (IsStructure(element.Name, attribute.Name)) continue;
            if (ObjectWords.ContainsKey(attribute.Name)) node.Words.Add((attribute, element, scope));
            else if (attribute.Name.Split('.', 2) is [var component, var member]) SetMember(node, component, member, attribute, element, scope);
            else faults.Add(element.File, attribute.Line, $"<{element.Name}> has no {attribute.Name}; {Faults.Expected(attribute.Name, ObjectWords.Keys)}");
        }
    }

    /// <summary>
    /// True for attributes that steer the reading and that Describe must pass over. The element
    /// matters: id on &lt;set&gt; gives false and is reported as unknown, because &lt;set&gt; names
    /// its part with on.
    /// </summary>
    static bool IsStructure(string element, string attribute) => attribute switch
    {
        "id" => element != "set",
        "of" => element == "copy",
        "behind" => element is "object" or "copy",
        "on" => element == "set",
        "art" or "mood" or "without" => element is "object" or "template",
        "uses" => element == "template",
        _ => false,
    };

    /// <summary>Changes one part of a copy.</summary>
    void Set(ObjectNode node, Element element, Scope scope)
    {
        string part = element["on"] ?? "";
        if (node.Below(part).ToList() is [var found]) Describe(found, element, scope);
        else if (part == "") faults.Add(element, "<set> needs on, the id of the part that is changed");
        else faults.Add(element, $"there is no single part {part} in {node.Id}; {Faults.Expected(part, IdsBelow(node))}");
    }

    static IEnumerable<string> IdsBelow(ObjectNode node) => node.Tree().Skip(1).Select(n => n.Id).OfType<string>();

    /// <param name="there">The components the object had before this element, which it changes one after the other.</param>
    void AddComponent(ObjectNode node, Element element, Scope scope, List<ComponentNode> there)
    {
        string fault = $"<{element.Name}> can't stand here";
        var type = element.IsWord ? SceneWords.Types.GetValueOrDefault(element.Name) : ComponentTypes.Find(element.Name, element.File.Uses, out fault);
        if (type?.IsSubclassOf(typeof(Component)) != true)
        {
            faults.Add(element, fault);
            return;
        }
        // Goes on after the fault, so that mistakes further down are found in the same run.
        if (downloaded && type.IsDefined(typeof(NotForDownloadsAttribute), inherit: true)) faults.Add(element, $"a download may not bring a {type.Name}");
        var component = there.Find(c => c.Type == type);
        if (component is null) node.Components.Add(component = new ComponentNode(type));
        else there.Remove(component);
        component.Changes.Add((element, scope));
    }

    /// <summary>Takes an attribute such as <c>Picture.Colour</c>, which changes a component of the object.</summary>
    void SetMember(ObjectNode node, string name, string member, Entry attribute, Element element, Scope scope)
    {
        // The first component of that name is changed. The attribute is wrapped as an element, so
        // Picture.Colour="red" is later read just like <Picture Colour="red">, with the
        // attribute's own line for faults.
        if (node.Components.Find(c => ComponentTypes.IsCalled(c.Type, name)) is { } component)
            component.Changes.Add((new Element(element.File, attribute.Line, name) { Attributes = [attribute with { Name = member }] }, scope));
        else
            faults.Add(element.File, attribute.Line, $"the object has no component {name}; {Faults.Expected(name, node.Components.Select(c => c.Type.Name))}");
    }
}
