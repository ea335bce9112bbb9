namespace Skirmish.Battle;

/// <summary>Brings an entity to another one in a given time.</summary>
public sealed class GaFollow : GameAction<GaFollowParam>
{
    public override bool Update() => throw new NotSupportedException("GaFollow.Update");
    protected override void OnStart() => throw new NotSupportedException("GaFollow.OnStart");
    protected override void OnStop() => throw new NotSupportedException("GaFollow.OnStop");
}

public sealed class GaFollowParam : GameActionParam
{
    public PoolObjectHandle<Entity> Source;
    public PoolObjectHandle<Entity> Target;
    public int TimeMs;

    /// <summary>The height aimed at, as a share of the target's body.</summary>
    public long Anchor;
}
