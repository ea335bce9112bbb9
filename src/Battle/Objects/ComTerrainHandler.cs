namespace Skirmish.Battle;

/// <summary>What bushes, holes and buff terrain do to an entity.</summary>
[ResMeta(typeof(ResMetaTerrainHandler))]
[RequireCom(typeof(ComPhysics2D))]
public partial class ComTerrainHandler : ComBase, IFrameUpdator
{
    /// <summary>The special ground under the entity, which carries it over holes.</summary>
    public SimCollider? CurrentGround => throw new NotSupportedException("ComTerrainHandler.CurrentGround");

    /// <summary>Lets the entity fall when it stands over a hole; called at the end of every forced movement.</summary>
    public void ProcessDrop(Entity? causer, int checkDepth) => throw new NotSupportedException("ComTerrainHandler.ProcessDrop");

    /// <summary>Where the terrain would let the entity stand; changes nothing.</summary>
    public Vector2d ComputePos(Vector2d pos) => throw new NotSupportedException("ComTerrainHandler.ComputePos");

    public void UpdateFrame() => throw new NotSupportedException("ComTerrainHandler.UpdateFrame");

    protected override void OnInitialize(object? resMeta, EntityCreateInfo createInfo) => throw new NotSupportedException("ComTerrainHandler.OnInitialize");
    protected override void OnUninitialize() => throw new NotSupportedException("ComTerrainHandler.OnUninitialize");
    protected override void OnEnable() => throw new NotSupportedException("ComTerrainHandler.OnEnable");
    protected override void OnDisable() => throw new NotSupportedException("ComTerrainHandler.OnDisable");
}
