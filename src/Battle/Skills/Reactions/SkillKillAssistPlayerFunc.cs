/*
 * Chooses its event source by the kind of owner. A player character listens to the kill and assist
 * callbacks of its BattlePlayer, as KillType demands; another unit listens to its own kill
 * callback and filters for player victims. Either way the functions target the victim's entity.
 */
namespace Skirmish.Battle;

/// <summary>Runs functions when its owner has killed a player, or assisted in the kill.</summary>
[ResMeta(typeof(SkillKillAssistPlayerFuncMeta))]
public sealed class SkillKillAssistPlayerFunc : ReactionSkill
{
    private readonly Action<BattlePlayer, BattlePlayer> _onPlayerDeath;
    private readonly Action<ComGameUnit, ComGameUnit> _onUnitKill;

    public SkillKillAssistPlayerFunc()
    {
        _onPlayerDeath = (_, victim) => RunFunctions(victim.RoleEntity);
        _onUnitKill = OnUnitKill;
    }

    private KillTypeFlag KillType => ((SkillKillAssistPlayerFuncMeta)Res.Meta!).KillType;
    /// <summary>
    /// Null for an owner that is not a player character, which turns the player subscriptions below
    /// into no-ops.
    /// </summary>
    private BattlePlayer? Player => Entity.Unit is ComPlayerUnit ? Entity.OwnerPlayer : null;

    protected override void OnInitialize()
    {
        if (Entity.Unit is not ComPlayerUnit)
            Entity.Unit!.KillCallback += _onUnitKill;

        if ((KillType & KillTypeFlag.Kill) != 0)
            Player?.KillCallback += _onPlayerDeath;

        if ((KillType & KillTypeFlag.Assist) != 0)
            Player?.AssistCallback += _onPlayerDeath;
    }

    /// <summary>
    /// Removes all three handlers without repeating the conditions of OnInitialize, because
    /// removing a handler that was never added does nothing.
    /// </summary>
    protected override void OnUninitialize()
    {
        Entity.Unit!.KillCallback -= _onUnitKill;
        Player?.KillCallback -= _onPlayerDeath;
        Player?.AssistCallback -= _onPlayerDeath;
    }

    private void OnUnitKill(ComGameUnit killer, ComGameUnit victim)
    {
        if (victim is ComPlayerUnit)
            RunFunctions(victim.Entity);
    }
}

public class SkillKillAssistPlayerFuncMeta : ReactionSkillMeta
{
    /// <summary>Ignored for units that are not player characters: they always react to kills.</summary>
    public KillTypeFlag KillType = KillTypeFlag.All;
}

[Flags]
public enum KillTypeFlag
{
    None = 0,
    Kill = 1,
    Assist = 2,
    All = 3,
}
