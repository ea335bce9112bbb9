using System.Xml.Linq;

namespace Skirmish.Engine;

internal sealed partial class TemplateBuilder
{
    /// <summary>Adds nodes for fields without one, and buttons for methods that no control calls.</summary>
    private void AddMissing(TemplateScope scope)
    {
        var fields = scope.Missing.Where(field => !field.IsOptional && !IsInside(scope, field.ItemType)).ToArray();
        var (nodeFields, componentFields) = (
            fields.Where(TemplateSkeleton.NeedsNode).ToArray(), fields.Where(field => !TemplateSkeleton.NeedsNode(field)));
        foreach (var field in componentFields)
            Try(_root, () => scope.Fill(field, [scope.Owner.SceneNode]));

        var methods = TemplateSkeleton.Controls(scope.Owner.GetType()).Where(method => !_called.Contains((scope.Owner, method))).ToArray();
        if (nodeFields.Length + methods.Length == 0)
            return;

        Added += nodeFields.Length + methods.Length;
        var panel = TemplateSkeleton.Panel(nodeFields, methods);
        BuildChildren(InWorld ? panel : new XElement("Added", panel), scope.Owner.SceneNode, null, scope);
        ResolveReferences();
    }

    /// <summary>True if the class contains itself, which would cause an endless recursion.</summary>
    private static bool IsInside(TemplateScope? scope, Type type)
    {
        while (scope != null && scope.Owner.GetType() != type)
            scope = scope.Outer;
        return scope != null;
    }

    /// <summary>Sets the fields of a screen: its canvases, and whether it is a popup.</summary>
    private void BindCanvases(TemplateScope scope)
    {
        var fields = TemplateField.Of(scope.Owner.GetType());
        if (fields.FirstOrDefault(f => f.Name == TemplateSkeleton.Canvases) is { } list)
        {
            var canvases = scope.Owner.SceneNode.GetAllBelow<Component>(inactive: true).Where(c => list.ItemType.IsInstanceOfType(c));
            Try(_root, () => scope.Fill(list, [.. canvases.Select(canvas => canvas.SceneNode)]));
        }
        if (_root.Name == "Popup")
            fields.FirstOrDefault(f => f.Name == "isPopup")?.Set(scope.Owner, true);
    }
}
