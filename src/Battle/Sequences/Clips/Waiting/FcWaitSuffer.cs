namespace Skirmish.Battle;

/// <summary>Waits until a unit is hit.</summary>
[ResMeta(typeof(FcWaitSufferMeta))]
public sealed class FcWaitSuffer : EntityWaitClip<FcWaitSuffer, FcWaitSufferMeta>
{
    private readonly ComGameUnit.SufferCallbackFunction _onSuffer;

    public FcWaitSuffer() => _onSuffer = OnSuffer;

    protected override void Subscribe(Entity entity)
    {
        if (entity.Unit is { } unit)
            unit.SufferCallback += _onSuffer;
        else
            Fail();
    }

    protected override void Unsubscribe(Entity entity) => entity.Unit?.SufferCallback -= _onSuffer;

    private void OnSuffer(Entity victim, Entity? attacker, ref AttackInfo info)
    {
        if (IsWaiting && victim == Entity && info.Matches(Meta.DmgType, Meta.AtkFlag))
            Succeed();
    }
}

public class FcWaitSufferMeta : EntityWaitClipMeta
{
    /// <summary>The types of hits. 0 for all.</summary>
    public DamageTypeMask DmgType;
    public AttackFlag AtkFlag;
}
