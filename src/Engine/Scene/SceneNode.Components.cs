namespace Skirmish.Engine;

public sealed partial class SceneNode
{
    private readonly LiveList<Component> _components = new();

    public LiveList<Component> Components => _components;

    public T Add<T>() where T : Component, new() => (T)Add(new T());

    public Component Add(Type type) => Add((Component)Activator.CreateInstance(type)!);

    private Component Add(Component component)
    {
        AttachComponent(component);
        if (component is Rectangle rectangle)
            rectangle.Fit();
        if (_state != ActivationState.Asleep)
            component.CreateOnce();
        component.SwitchOn();
        return component;
    }

    private void AttachComponent(Component component)
    {
        component.SceneNode = this;
        _components.Add(component);
        if (component is Rectangle rectangle)
            Rectangle = rectangle;
    }

    internal void RemoveComponent(Component component)
    {
        if (!IsBeingDestroyed)
            _components.Remove(component);
    }

    /// <summary>The node's first component of this class or interface. Null if there is none.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var component in _components)
        {
            if (component is T found)
                return found;
        }
        return null;
    }

    public Component? Get(Type type)
    {
        foreach (var component in _components)
        {
            if (type.IsInstanceOfType(component))
                return component;
        }
        return null;
    }

    public T GetOrAdd<T>() where T : Component, new() => Get<T>() is { } found ? found : Add<T>();

    /// <summary>The nearest component, starting with this node and going up.</summary>
    public T? GetAbove<T>() where T : class
    {
        for (var node = this; node; node = node.Parent)
        {
            if (node.Get<T>() is { } found)
                return found;
        }
        return null;
    }

    /// <summary>The first component in this node and its children, depth first.</summary>
    public T? GetBelow<T>(bool inactive = false) where T : class
    {
        if (Get<T>() is { } ownComponent)
            return ownComponent;
        foreach (var child in _children)
        {
            if ((inactive || child.ActiveSelf) && child.GetBelow<T>(inactive) is { } found)
                return found;
        }
        return null;
    }

    /// <summary>All components in this node and its children, depth first.</summary>
    public List<T> GetAllBelow<T>(bool inactive = false) where T : class
    {
        var found = new List<T>();
        CollectBelow(found, inactive);
        return found;
    }

    public void CollectBelow<T>(List<T> into, bool inactive = false) where T : class
    {
        foreach (var component in _components)
        {
            if (component is T match)
                into.Add(match);
        }
        foreach (var child in _children)
        {
            if (inactive || child.ActiveSelf)
                child.CollectBelow(into, inactive);
        }
    }

    /// <summary>Calls a method of all enabled components.</summary>
    internal void CallComponents(Hook hook)
    {
        foreach (var component in _components)
        {
            if (component.IsOn)
                component.Call(hook);
        }
    }
}
