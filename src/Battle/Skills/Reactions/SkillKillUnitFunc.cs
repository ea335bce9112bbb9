namespace Skirmish.Battle;

/// <summary>Reacts when its owner has killed somebody.</summary>
[ResMeta(typeof(SkillKillUnitFuncMeta))]
public sealed class SkillKillUnitFunc : ReactionSkill
{
    private readonly Action<ComGameUnit, ComGameUnit> _onUnitKill;
    private readonly Action<BattlePlayer, BattlePlayer> _onPlayerKill;

    public SkillKillUnitFunc()
    {
        _onUnitKill = OnUnitKill;
        _onPlayerKill = (_, death) => React(death.RoleEntity);
    }

    private SkillKillUnitFuncMeta Meta => (SkillKillUnitFuncMeta)Res.Meta!;
    private bool IsPlayer => Entity.Unit is ComPlayerUnit;

    protected override void OnInitialize()
    {
        Entity.Unit!.KillCallback += _onUnitKill;
        if (IsPlayer && (Meta.UnitFlag & UnitTypeFlag.Role) != 0)
            Entity.OwnerPlayer?.KillCallback += _onPlayerKill;
    }

    protected override void OnUninitialize()
    {
        Entity.Unit!.KillCallback -= _onUnitKill;
        Entity.OwnerPlayer?.KillCallback -= _onPlayerKill;
    }

    // Whom a player killed of other players, the players themselves tell.
    private void OnUnitKill(ComGameUnit killer, ComGameUnit death)
    {
        if (Meta.UnitFlag != 0 && !GameCommon.Check(Meta.UnitFlag, death.UnitFlag)
            || IsPlayer && GameCommon.Check(UnitTypeFlag.Role, death.UnitFlag))
        {
            return;
        }

        React(death.Entity);
    }
}

public class SkillKillUnitFuncMeta : ReactionSkillMeta
{
    /// <summary>Whose death counts; 0 for all but other players' characters.</summary>
    public UnitTypeFlag UnitFlag;
}
