namespace Skirmish.Engine;

/// <summary>
/// The components that receive a certain call in each frame, in the order in which they were enabled. Disabled components are
/// removed in the next frame.
/// </summary>
internal sealed class HookList(Hook hook)
{
    private readonly List<Component> _components = [];

    public void Add(Component component)
    {
        if (!component.Has(hook) || (component.ActiveHooks & hook) != 0)
            return;
        component.ActiveHooks |= hook;
        _components.Add(component);
    }

    /// <summary>Calls all enabled components. Those that are added meanwhile are called from the next frame on.</summary>
    public void Run()
    {
        int count = _components.Count, kept = 0;
        for (var i = 0; i < count; i++)
        {
            var component = _components[i];
            if (!component.IsOn)
            {
                component.ActiveHooks &= ~hook;
                continue;
            }
            _components[kept++] = component;
            if (component.Started)
                component.Call(hook);
        }
        _components.RemoveRange(kept, count - kept);
    }
}
