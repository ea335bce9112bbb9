/*
 * Declares a component with a nullable Target entity. Reading or assigning Target throws
 * NotSupportedException, and so do both lifecycle overrides, so initialization does not complete
 * normally.
 */
namespace Skirmish.Battle;

/// <summary>Fastens its entity to another one.</summary>
[ResMeta(typeof(ResMetaBinder))]
public class ComBinder : ComBase
{
    public Entity? Target
    {
        get => throw new NotSupportedException("ComBinder.Target");
        set => throw new NotSupportedException("ComBinder.Target");
    }

    protected override void OnInitialize(object? resMeta, EntityCreateInfo createInfo) => throw new NotSupportedException("ComBinder.OnInitialize");
    protected override void OnUninitialize() => throw new NotSupportedException("ComBinder.OnUninitialize");
}
