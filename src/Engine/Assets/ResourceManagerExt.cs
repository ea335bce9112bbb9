namespace Skirmish.Engine;

/// <summary>Creates instances of templates. All methods return null if the template does not exist.</summary>
public static class ResourceManagerExt
{
    /// <summary>Returns the component of a new instance.</summary>
    public static T? LoadAndInstantiate<T>(string? resKey) where T : Component
    {
        var copy = LoadAndInstantiate(resKey);
        return copy ? copy.Get<T>() : null;
    }

    public static SceneNode? LoadAndInstantiate(string? resKey)
    {
        var template = ResourceManager.Load(resKey);
        return template ? template.Copy() : null;
    }

    public static SceneNode? LoadAndInstantiate(string? resKey, Vector3 pos, Vector3 scale) =>
        LoadAndInstantiate(resKey, pos, scale, Quaternion.Identity);

    public static SceneNode? LoadAndInstantiate(string? resKey, Vector3 pos, Vector3 scale, Quaternion rot) =>
        LoadAndInstantiate(resKey, null, pos, scale, rot);

    public static SceneNode? LoadAndInstantiate(string? resKey, SceneNode? parent, Vector3 pos, Vector3 scale, Quaternion rot)
    {
        var template = ResourceManager.Load(resKey);
        if (!template)
            return null;

        var copy = template.Copy(pos, rot);
        copy.Place(parent, pos, scale, rot);
        return copy;
    }

    public static SceneNode? LoadAndInstantiate(string? resKey, SceneNode? parent)
    {
        var copy = LoadAndInstantiate(resKey);
        if (copy)
            copy.SetParent(parent);
        return copy;
    }
}
