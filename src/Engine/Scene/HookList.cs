namespace Skirmish.Engine;

/// <summary>
/// The components that want one hook every frame, in the order they were switched on. Switching off costs nothing: a list
/// drops what is off when it next comes past.
/// </summary>
internal sealed class HookList(Hook hook)
{
    private readonly List<Component> _components = [];

    public void Add(Component component)
    {
        if (!component.Has(hook) || (component.Listed & hook) != 0)
            return;
        component.Listed |= hook;
        _components.Add(component);
    }

    /// <summary>Calls all that are on. Those that join meanwhile wait for the next time.</summary>
    public void Run()
    {
        int count = _components.Count, kept = 0;
        for (var i = 0; i < count; i++)
        {
            var component = _components[i];
            if (!component.IsOn)
            {
                component.Listed &= ~hook;
                continue;
            }
            _components[kept++] = component;
            if (component.Started)
                component.Call(hook);
        }
        _components.RemoveRange(kept, count - kept);
    }
}
