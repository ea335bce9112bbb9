namespace Skirmish.Engine;

/// <summary>The name by which templates call a component that is called otherwise in code.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ElementAttribute(string name) : Attribute
{
    public string Name => name;

    /// <summary>What templates call this class.</summary>
    public static string NameOf(Type type) => type.GetFirstAttr<ElementAttribute>(inherit: false)?.Name ?? type.Name;
}

/// <summary>
/// Attributes that any element may have: writing one puts this component on the node, if nothing there has such a field.
/// </summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class AddedForAttribute(params string[] attributes) : Attribute
{
    public string[] Attributes => attributes;
}

/// <summary>A field that a template may leave empty.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class OptionalAttribute : Attribute;

/// <summary>A method that a control of the template must call.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class ControlAttribute : Attribute;
