namespace Skirmish.Battle;

/// <summary>A prop that a character picks up and keeps.</summary>
[ResMeta(typeof(ResPropItem))]
[RequireCom(typeof(ComPhysics2D))]
public partial class ComPropItem : ComBase
{
    public override void Warmup(object? resMeta, uint skinId) => throw new NotSupportedException("ComPropItem.Warmup");

    protected override void OnInitialize(object? resMeta, EntityCreateInfo createInfo)
    {
    }

    protected override void OnUninitialize()
    {
    }
}
