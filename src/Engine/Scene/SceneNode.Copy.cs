namespace Skirmish.Engine;

public sealed partial class SceneNode
{
    /// <summary>
    /// A deep copy of a template or of a living node, at the top of the scene and named "(Clone)" behind. If it is active it
    /// wakes inside this call, so before the caller attaches and places it.
    /// </summary>
    public SceneNode Copy(Vector3? position = null, Quaternion? rotation = null)
    {
        var copier = new Copier();
        var copy = CopyTree(copier);
        copier.FillComponents();

        copy.ObjectName += "(Clone)";
        copy.LocalPosition = position ?? LocalPosition;
        copy.LocalRotation = rotation ?? LocalRotation;
        copy.Attach(null);
        copy.Refresh();
        return copy;
    }

    private SceneNode CopyTree(Copier copier)
    {
        var copy = new SceneNode(ObjectName, false)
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
            var twin = (Component)Activator.CreateInstance(component.GetType())!;
            twin.SceneNode = copy;
            copy._components.Add(twin);
            copier.Add(component, twin);
        }
        foreach (var child in _children)
            child.CopyTree(copier).Attach(copy);
        return copy;
    }
}
