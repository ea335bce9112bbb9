using System.Xml.Linq;

namespace Skirmish.Engine;

internal sealed partial class TemplateBuilder
{
    /// <summary>Sets the values of the element's attributes. Names of nodes are looked up in the scope.</summary>
    private void ApplyAttributes(SceneNode node, Component? component, XElement element, TemplateScope? scope)
    {
        // Adds all required components first, so that the order of the attributes does not matter.
        var attributes = _styles.AttributesOf(element).ToList();
        foreach (var attribute in attributes)
            AddComponentFor(FieldOf(attribute), node);
        foreach (var attribute in attributes)
            Try(attribute, () => Set(node, component, attribute, element, scope));
    }

    private void Set(SceneNode node, Component? component, XAttribute attribute, XElement element, TemplateScope? scope)
    {
        var (name, value) = (attribute.Name.LocalName, attribute.Value);
        switch (name)
        {
            case "Name" or "As" or "Class" or "Style" or "Times":
                break;
            case "Active":
                node.SetActive(bool.Parse(value));
                break;
            case "Pos":
                node.LocalPosition = TemplateValue.ParsePosition(value);
                break;
            case "Turn":
                node.LocalAngle = TemplateValue.Number(value);
                break;
            case "Scale":
                node.LocalScale = value.Contains(' ') ? new(TemplateValue.Parse<Vector2>(value), 1) : new(TemplateValue.Number(value));
                break;
            case "At" when node.Rectangle:
                RectPlacement.Parse(value).Apply(node.Rectangle);
                break;
            case "Size" when node.Rectangle:
                SetSize(node.Rectangle, value.Split(' '));
                break;
            case "Order" when node.Get<Canvas>() is { } canvas:
                canvas.Order = (int)TemplateValue.Number(value);
                break;
            default:
                SetField(node, component, attribute, element, scope);
                break;
        }
    }

    /// <summary>
    /// Sets the size. "120 *" means a width of 120, and the remaining height of the row or column. "2*" is a share with a higher
    /// weight.
    /// </summary>
    private static void SetSize(Rectangle rectangle, string[] size)
    {
        if (size.Length != 2)
            throw new FormatException("a size is two numbers");
        if (rectangle.AnchorMax == Vector2.One)
            rectangle.AnchorMin = rectangle.AnchorMax = new(0.5f);

        var weights = Array.ConvertAll(size, part => !part.EndsWith('*') ? 0 : part == "*" ? 1 : TemplateValue.Number(part[..^1]));
        rectangle.Share = new(weights[0], weights[1]);
        rectangle.SizeDelta = new(weights[0] > 0 ? 0 : TemplateValue.Number(size[0]), weights[1] > 0 ? 0 : TemplateValue.Number(size[1]));
    }

    private void SetField(SceneNode node, Component? component, XAttribute attribute, XElement element, TemplateScope? scope)
    {
        var name = FieldOf(attribute);
        var (owner, field) = FindField(node, component, name);
        if (field == null && name == "Text")
            Build(Caption(attribute.Value, element), node, scope);
        else if (field == null)
            AddProblem(attribute, $"no component here has a field {name}");
        else if (name == "Text" && attribute.Value is ['@', not '@', ..])
            node.GetOrAdd<UILocalization>().Key = attribute.Value[1..];
        else
            SetValue(owner!, field, attribute, node, scope);
    }

    private void SetValue(object owner, TemplateField field, XAttribute attribute, SceneNode node, TemplateScope? scope)
    {
        if (field.Field.GetValue(owner) is IHandlers handlers)
            AddCalls(handlers, attribute, scope);
        else if (typeof(SerializableCallbackBase).IsAssignableFrom(field.Type))
            field.Set(owner, ReadCallback(field.Type, attribute, scope));
        else if (TemplateScope.IsNode(field.Type))
            _references.Enqueue(() => Try(attribute, () => TemplateScope.Fill(owner, field, FindNodes(attribute.Value, node, scope))));
        else
            field.Set(owner, TemplateValue.Parse(field.Type, attribute.Value is ['@', '@', ..] ? attribute.Value[1..] : attribute.Value));
    }

    /// <summary>Finds the field with a list of records to which this element belongs.</summary>
    private static TemplateField? RecordField(Component owner, XElement element) => TemplateField.Of(owner.GetType())
        .FirstOrDefault(field =>
            field.Name == element.Name.LocalName && field.IsList && field.ItemType.HasAttr<TemplatePartAttribute>(false));

    private void AddRecord(Component owner, TemplateField list, XElement element, SceneNode node, TemplateScope? scope)
    {
        var record = Activator.CreateInstance(list.ItemType)!;
        foreach (var attribute in element.Attributes())
        {
            var field = TemplateField.Of(list.ItemType).FirstOrDefault(field => field.Name == attribute.Name.LocalName)
                ?? throw new FormatException($"{list.ItemType.Name} has no field {attribute.Name}");
            Try(attribute, () => SetValue(record, field, attribute, node, scope));
        }
        var existing = (System.Collections.IEnumerable?)list.Field.GetValue(owner);
        list.Set(owner, TemplateValue.ToList(list.Type, [.. existing?.Cast<object>() ?? [], record]));
    }

    private static XElement Caption(string text, XElement parent)
    {
        var caption = new XElement("Text", new XAttribute("Name", "Text"), new XAttribute("Text", text));
        caption.AddAnnotation(parent);
        return caption;
    }

    private static string FieldOf(XAttribute attribute) => attribute.Name.LocalName.Replace("Field.", "");

    private static void AddComponentFor(string field, SceneNode node)
    {
        if (AddedFor.TryGetValue(field, out var type) && FindField(node, null, field).Field == null)
            node.Add(type);
    }

    private static (Component? Owner, TemplateField? Field) FindField(SceneNode node, Component? first, string name)
    {
        foreach (var component in first ? node.Components.Prepend(first) : node.Components)
        {
            if (TemplateField.Of(component.GetType()).FirstOrDefault(field => field.Name == name) is { } field)
                return (component, field);
        }
        return (null, null);
    }

    private static SceneNode[] FindNodes(string names, SceneNode self, TemplateScope? scope) =>
    [
        .. names.Split(' ', StringSplitOptions.RemoveEmptyEntries).SelectMany(name =>
            name == "." ? [self]
            : scope?.Find(name) is { Length: > 0 } found ? found
            : throw new FormatException($"there is no node {name}")),
    ];
}
