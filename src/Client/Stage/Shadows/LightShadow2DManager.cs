/*
 * Redraws registered shadows against the first registered light. Update handles only shadows that
 * moved, or all of them after the light moved, and resets the flags. UpdateAllShadows redraws
 * regardless of the flags and leaves them as they are.
 */
namespace Skirmish.Client;

/// <summary>
/// Updates the shadows of all objects that have moved. Lights and shadows must be registered and removed by their owners.
/// </summary>
[AutoCreateSingleton]
public sealed class LightShadow2DManager : Singleton<LightShadow2DManager>
{
    private readonly List<Light2D> _lightList = [];
    private readonly HashSet<Shadow2D> _shadowSet = [];

    public Light2D? MainLight => _lightList.FirstOrDefault();

    public void AddLight(Light2D light)
    {
        _lightList.Add(light);
        // Marks the light as moved, so existing shadows are redrawn even if nothing else moves.
        light.Dirty = true;
    }

    public void RemoveLight(Light2D light) => _lightList.Remove(light);

    public void AddShadow(Shadow2D shadow)
    {
        _shadowSet.Add(shadow);
        shadow.Dirty = true;
    }

    public void RemoveShadow(Shadow2D shadow) => _shadowSet.Remove(shadow);

    public void UpdateAllShadows()
    {
        if (MainLight is { } light)
            UpdateShadowsForLight(light);
    }

    public void UpdateShadowsForLight(Light2D light)
    {
        foreach (var shadow in _shadowSet)
            shadow.UpdateShadow(light);
    }

    public void Update()
    {
        if (MainLight is not { } light)
            return;

        // Saved before the reset because the loop needs it for every shadow.
        var lightMoved = light.Dirty;
        light.Dirty = false;
        foreach (var shadow in _shadowSet)
        {
            // A destroyed shadow stays in the set until its owner removes it, so it is skipped
            // here.
            if (!shadow || !(lightMoved || shadow.Dirty))
                continue;
            shadow.Dirty = false;
            shadow.UpdateShadow(light);
        }
    }
}
