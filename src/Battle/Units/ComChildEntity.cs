namespace Skirmish.Battle;

/// <summary>Parts that are attached to an entity and live with it.</summary>
public class ComChildEntity : ComBase
{
    public readonly PoolObjectHandleList<Entity> Entityies = new();

    protected override void OnInitialize(object? resMeta, EntityCreateInfo createInfo) => throw new NotSupportedException("ComChildEntity.OnInitialize");
    protected override void OnUninitialize() => throw new NotSupportedException("ComChildEntity.OnUninitialize");
}
