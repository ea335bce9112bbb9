namespace Skirmish.Engine;

/// <summary>A component that drives a copy of a template: makes the copy, from a pool if asked, and gets rid of it again.</summary>
public class PrefabInstance : Component
{
    /// <summary>
    /// A copy of the template with its component of this class, which is added if the template has none. Null when there is
    /// no such template. The copy wakes before it is attached and placed.
    /// </summary>
    public static PrefabInstance? Create(
        Type t, string? resKey, SceneNode? parent, Vector3 pos, Vector3 scale, Quaternion rot, bool usePool)
    {
        var node = usePool ? GameObjectPoolMgr.Alloc(resKey, parent, pos, scale, rot) : ResourceManagerExt.LoadAndInstantiate(resKey);
        if (!node)
            return null;
        if (!usePool)
            node.Place(parent, pos, scale, rot);

        var found = node.Get(t) as PrefabInstance;
        return found ? found : node.Add(t) as PrefabInstance;
    }

    public static T? Create<T>(string? resKey, SceneNode? parent, Vector3 pos, Vector3 scale, Quaternion rot, bool usePool)
        where T : PrefabInstance =>
        Create(typeof(T), resKey, parent, pos, scale, rot, usePool) as T;

    public static T? Create<T>(string? resKey, bool usePool) where T : PrefabInstance, new()
    {
        var node = usePool ? GameObjectPoolMgr.Alloc(resKey) : ResourceManagerExt.LoadAndInstantiate(resKey);
        return node ? node.GetOrAdd<T>() : null;
    }

    /// <summary>Gives the whole node back to its pool, or destroys it at the end of the frame.</summary>
    public void Destroy(bool usePool)
    {
        if (usePool)
            GameObjectPoolMgr.Recycle(SceneNode);
        else
            Destroy(SceneNode);
    }

    /// <summary>Once, when the copy is active for the first time; a copy that comes from a pool again does not repeat it.</summary>
    protected virtual void OnAwake() { }

    protected virtual void OnDestroyed() { }

    protected override void OnCreate() => OnAwake();

    protected override void OnDestroy() => OnDestroyed();
}

/// <summary>The same for a class that names its own template with <see cref="ResourceConfigAttribute"/>.</summary>
public abstract class PrefabInstance<T> : PrefabInstance where T : PrefabInstance
{
    public static readonly string? ResKey = ResourceConfigAttribute.GetResouceKey<T>();

    public static T? Create(string? resKey, SceneNode? parent, bool usePool) =>
        Create(resKey, parent, Vector3.Zero, Vector3.One, Quaternion.Identity, usePool);

    public static T? Create(string? resKey, SceneNode? parent, Vector3 pos, Vector3 scale, Quaternion rot, bool usePool) =>
        Create<T>(resKey, parent, pos, scale, rot, usePool);

    public static T? Create(SceneNode? parent, bool usePool) => Create(ResKey, parent, usePool);

    public static T? Create(SceneNode? parent, Vector3 pos, Vector3 scale, Quaternion rot, bool usePool) =>
        Create(ResKey, parent, pos, scale, rot, usePool);
}
