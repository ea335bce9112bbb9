namespace Skirmish.Scenes;

/// <summary>
/// Base class of scenes that show one part of the engine. <c>--scene Name</c> opens one in a window, and tests open it headless to simulate
/// input and check the result. A scene creates its nodes in <c>OnCreate</c>.
/// </summary>
[TypeRegister(typeof(Showcase), ignoreThisType: true)]
public abstract class Showcase : Component
{
    public static IEnumerable<string> Names => TypeFactory.GetTypes(typeof(Showcase)).Select(type => type.Name);

    public static T Open<T>() where T : Showcase, new() => new SceneNode(typeof(T).Name).Add<T>();

    /// <summary>Returns null if there is no scene with this name.</summary>
    public static Showcase? Open(string name)
    {
        var type = TypeFactory.GetTypes(typeof(Showcase))
            .FirstOrDefault(type => type.Name.Equals(name, StringComparison.OrdinalIgnoreCase));
        return type is null ? null : (Showcase)new SceneNode(type.Name).Add(type);
    }

    /// <summary>Adds a component of the user interface. Its position is relative to the center of its parent.</summary>
    protected static T Add<T>(string name, SceneNode parent, Vector2 position, Vector2 size) where T : Component, new()
    {
        var node = new SceneNode(name, parent);
        var rectangle = node.Add<Rectangle>();
        (rectangle.SizeDelta, rectangle.AnchoredPosition) = (size, position);
        return node.GetOrAdd<T>();
    }
}
