namespace Skirmish.Battle;

/// <summary>Enables or disables a component of an entity.</summary>
[ResMeta(typeof(FnComCtrlMeta))]
public sealed class FnComCtrl : Function<FnComCtrlMeta>
{
    protected override bool Exec(FnComCtrlMeta meta, GameContext context, Entity? executor, Entity? target)
    {
        if (GameCommon.GetEntity(meta.TargetType, executor, target)?.GetComponent(meta.ComType) is not { } com)
            return false;

        if (!meta.NoOverlap || com.SelfEnabled != meta.State)
            com.ModifySelfEnable(meta.State);

        return true;
    }
}

public class FnComCtrlMeta
{
    public EntitySelection TargetType = EntitySelection.Target;
    [TypeSelector(typeof(ComBase))] public string ComType = "";
    public bool State;

    /// <summary>Does nothing if the component already has this state. Otherwise each "off" needs a matching "on".</summary>
    public bool NoOverlap;
}
