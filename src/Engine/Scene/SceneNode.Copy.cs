namespace Skirmish.Engine;

public sealed partial class SceneNode
{
    /// <summary>
    /// Creates a deep copy of a template or an existing node at the top of the scene. Its name gets the suffix "(Clone)". An active
    /// copy receives OnCreate and OnEnable before this method returns, so before the caller can set its parent.
    /// </summary>
    public SceneNode Copy(Vector3? position = null, Quaternion? rotation = null)
    {
        var copy = CopyAsleep(template: false);
        copy.ObjectName += "(Clone)";
        copy.LocalPosition = position ?? LocalPosition;
        copy.LocalRotation = rotation ?? LocalRotation;
        copy.Attach(null);
        copy.Refresh();
        return copy;
    }

    /// <summary>Creates a copy that can be modified and then used as a template.</summary>
    internal SceneNode CopyAsTemplate() => CopyAsleep(template: true);

    private SceneNode CopyAsleep(bool template)
    {
        var copier = new Copier();
        var copy = CopyTree(copier, template);
        copier.Finish();
        return copy;
    }

    private SceneNode CopyTree(Copier copier, bool template)
    {
        var copy = new SceneNode(ObjectName, template)
        {
            Layer = Layer,
            ActiveSelf = ActiveSelf,
            LocalPosition = LocalPosition,
            LocalRotation = LocalRotation,
            LocalScale = LocalScale,
        };
        copier.Add(this, copy);
        foreach (var component in _components)
        {
            var componentCopy = (Component)Activator.CreateInstance(component.GetType())!;
            copy.AttachComponent(componentCopy);
            copier.Add(component, componentCopy);
        }
        foreach (var child in _children)
            child.CopyTree(copier, false).Attach(copy);
        return copy;
    }
}
