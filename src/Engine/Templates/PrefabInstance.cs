namespace Skirmish.Engine;

/// <summary>A component of a template's instance. Creates and destroys instances, optionally with a pool.</summary>
public class PrefabInstance : Component
{
    /// <summary>
    /// Creates an instance of the template, and returns its component of this class. Adds one if necessary. Returns null if the
    /// template does not exist. OnCreate is called before the parent and position are set.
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

    /// <summary>Returns the node to its pool, or destroys it at the end of the frame.</summary>
    public void Destroy(bool usePool)
    {
        if (usePool)
            GameObjectPoolMgr.Recycle(SceneNode);
        else
            Destroy(SceneNode);
    }

    /// <summary>
    /// Called once, when the instance becomes active for the first time. Not called again if it is reused from a pool.
    /// </summary>
    protected virtual void OnAwake() { }

    protected virtual void OnDestroyed() { }

    protected override void OnCreate() => OnAwake();

    protected override void OnDestroy() => OnDestroyed();
}

/// <summary>Base for classes that specify their template with a <see cref="ResourceConfigAttribute"/>.</summary>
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
