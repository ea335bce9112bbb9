using System.Reflection;

namespace Skirmish.Engine;

/// <summary>The moments at which the engine calls a component.</summary>
[Flags]
internal enum Hook
{
    None = 0,
    Create = 1 << 0,
    Enable = 1 << 1,
    Disable = 1 << 2,
    Start = 1 << 3,
    Update = 1 << 4,
    Animate = 1 << 5,
    LateUpdate = 1 << 6,
    WillRender = 1 << 7,
    Seen = 1 << 8,
    Unseen = 1 << 9,
    Resize = 1 << 10,
    Pause = 1 << 11,
    Quit = 1 << 12,
    Destroy = 1 << 13,
}

/// <summary>The late updates run group after group, so that each may rely on what the one before it has done.</summary>
public enum LateGroup
{
    Connectors,
    Input,
    World,
    Default,
    Meshes,
    Recycling,
}

/// <summary>Puts a component's <c>OnLateUpdate</c> into a group other than the default one.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class LateUpdateAttribute(LateGroup group) : Attribute
{
    public LateGroup Group => group;
}

/// <summary>What the engine must know of a component class; only hooks that a class overrides are ever called.</summary>
internal sealed class ComponentKind
{
    private static readonly Dictionary<Type, ComponentKind> Known = [];

    public readonly Hook Hooks;
    public readonly LateGroup Group;

    private ComponentKind(Type type)
    {
        foreach (var method in type.GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic))
        {
            if (method.DeclaringType != typeof(Component) && method.GetBaseDefinition().DeclaringType == typeof(Component)
                && method.Name.StartsWith("On", StringComparison.Ordinal))
                Hooks |= Enum.Parse<Hook>(method.Name["On".Length..]);
        }
        Group = type.GetCustomAttribute<LateUpdateAttribute>()?.Group ?? LateGroup.Default;
    }

    public static ComponentKind Of(Type type)
    {
        lock (Known)
            return Known.TryGetValue(type, out var kind) ? kind : Known[type] = new(type);
    }

    public bool Has(Hook hook) => (Hooks & hook) != 0;
}
