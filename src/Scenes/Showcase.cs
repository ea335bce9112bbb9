namespace Skirmish.Scenes;

/// <summary>
/// A page that shows what one part of the engine does: <c>--scene Name</c> opens it in a window, and a test opens it
/// headless, presses, drags and reads back. A page fills its node in <c>OnCreate</c>.
/// </summary>
[TypeRegister(typeof(Showcase), ignoreThisType: true)]
public abstract class Showcase : Component
{
    public static IEnumerable<string> Names => TypeFactory.GetTypes(typeof(Showcase)).Select(type => type.Name);

    public static T Open<T>() where T : Showcase, new() => new SceneNode(typeof(T).Name).Add<T>();

    /// <summary>Null when no page has this name.</summary>
    public static Showcase? Open(string name)
    {
        var type = TypeFactory.GetTypes(typeof(Showcase))
            .FirstOrDefault(type => type.Name.Equals(name, StringComparison.OrdinalIgnoreCase));
        return type is null ? null : (Showcase)new SceneNode(type.Name).Add(type);
    }

    /// <summary>Something on a screen, this far from the middle of what is around it.</summary>
    protected static T Add<T>(string name, SceneNode parent, Vector2 place, Vector2 size) where T : Component, new()
    {
        var node = new SceneNode(name, parent);
        var rectangle = node.Add<Rectangle>();
        (rectangle.SizeDelta, rectangle.AnchoredPosition) = (size, place);
        return node.GetOrAdd<T>();
    }
}
