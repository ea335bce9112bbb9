namespace Skirmish.Battle;

/// <summary>Runs functions when its owner has killed a unit.</summary>
[ResMeta(typeof(SkillKillUnitFuncMeta))]
public sealed class SkillKillUnitFunc : ReactionSkill
{
    private readonly Action<ComGameUnit, ComGameUnit> _onUnitKill;
    private readonly Action<BattlePlayer, BattlePlayer> _onPlayerKill;

    public SkillKillUnitFunc()
    {
        _onUnitKill = OnUnitKill;
        _onPlayerKill = (_, victim) => RunFunctions(victim.RoleEntity);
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

    // If the owner is a player character, kills of other players are reported by BattlePlayer.KillCallback.
    private void OnUnitKill(ComGameUnit killer, ComGameUnit victim)
    {
        if (Meta.UnitFlag != 0 && !GameCommon.Check(Meta.UnitFlag, victim.UnitFlag)
            || IsPlayer && GameCommon.Check(UnitTypeFlag.Role, victim.UnitFlag))
        {
            return;
        }

        RunFunctions(victim.Entity);
    }
}

public class SkillKillUnitFuncMeta : ReactionSkillMeta
{
    /// <summary>The types of victims. 0 for all, except player characters killed by a player.</summary>
    public UnitTypeFlag UnitFlag;
}
