using System.Xml.Linq;

namespace Skirmish.Engine;

internal sealed partial class TemplateBuilder
{
    private delegate void ElementHandler(TemplateBuilder builder, SceneNode node, XElement element, TemplateScope? scope);

    /// <summary>Elements that are not nodes, but add something to their parent.</summary>
    private static readonly Dictionary<string, ElementHandler> Parts = new()
    {
        ["Add"] = (builder, node, element, scope) => builder.AddComponent(node, element, scope),
        ["Clip"] = (builder, node, element, scope) => builder.AddClip(node, element, scope),
        ["Layouts"] = (builder, node, element, scope) => builder.AddLayouts(node, element, scope),
    };

    private void AddComponent(SceneNode node, XElement element, TemplateScope? scope)
    {
        if (TypeOf(element) is not { } type)
            return;
        var component = node.Add(type);
        ApplyAttributes(node, component, element, scope);
        BuildChildren(element, node, component, scope);
    }

    private void AddClip(SceneNode node, XElement element, TemplateScope? scope)
    {
        var length = TemplateValue.Number(element.Attribute("Time")?.Value ?? "0.3");
        var clip = new Clip
        {
            Name = element.Attribute("Name")?.Value ?? "",
            Length = length,
            Loop = element.Attribute("Loop")?.Value == "true",
            Tracks = PredefinedMoves.Make(element.Attribute("Move")?.Value ?? "none", node, length),
        };
        node.GetOrAdd<ClipPlayer>().Clips.Add(clip);
        if (element.Attribute("Done") is { } done)
            AddCalls(clip.Done, done, scope);
        _references.Enqueue(() => Try(element, () =>
        {
            clip.Tracks = [.. clip.Tracks, .. element.Elements("Track").SelectMany(track => ReadTracks(track, node, scope))];
            foreach (var track in clip.Tracks)
                AddComponentFor(track.Field, track.Node);
        }));
    }

    /// <summary>Creates one track for each node with this name.</summary>
    private static IEnumerable<Track> ReadTracks(XElement element, SceneNode node, TemplateScope? scope)
    {
        var keys = TemplateValue.Keys(element.Attribute("Keys")?.Value ?? "");
        return FindNodes(element.Attribute("Node")?.Value ?? ".", node, scope).Select(target => new Track
        {
            Node = target,
            Field = element.Attribute("Field")?.Value ?? "",
            Times = [.. keys.Select(key => TemplateValue.Number(key[0]))],
            Values = [.. keys.Select(key => KeyValue(key[1..]))],
        });
    }

    private static Vector4 KeyValue(string[] numbers)
    {
        if (Color.TryParse(numbers[0], out var color))
            return new(color.r, color.g, color.b, color.a);
        var n = Array.ConvertAll(numbers, TemplateValue.Number);
        return new(n[0], n.ElementAtOrDefault(1), n.ElementAtOrDefault(2), n.ElementAtOrDefault(3));
    }

    private void AddLayouts(SceneNode node, XElement element, TemplateScope? scope)
    {
        // A separate node, so that a class can have several of these components.
        var name = element.Attribute("Name")?.Value ?? "Layouts";
        var layouts = new SceneNode(name, node).Add<Layouts>();
        scope?.Add(name, layouts.SceneNode);
        _references.Enqueue(() =>
        {
            foreach (var layout in element.Elements())
                Try(layout, () => layouts.All.Add(ReadLayout(layout, node, scope)));
        });
    }

    private static Layout ReadLayout(XElement element, SceneNode node, TemplateScope? scope)
    {
        var positions = element.Attributes().Where(attribute => attribute.Name != "Name").ToArray();
        return new()
        {
            Name = element.Attribute("Name")?.Value ?? "",
            Nodes = [.. positions.Select(position => FindNodes(position.Name.LocalName, node, scope)[0])],
            Places = [.. positions.Select(position => position.Value)],
        };
    }
}
