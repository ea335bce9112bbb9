/*
 * Adds hooks and their statistics to the crystal race. While the mode is initialized,
 * OnCreateEntity watches for new hook entities and attaches OnHookEntity to them, which counts
 * catches of crystals and enemy players for the hook's owner. AddModeScore later turns these
 * counts and the mode score into result score.
 */
namespace Skirmish.Battle;

/// <summary>Players throw hooks at crystals and at each other.</summary>
[GameMode(GameMode.Hook)]
public partial class HookModeContext : CrystalRaceContext<HookModeConfig>, IModeSkillAi
{
    private const uint Role = 112;
    private const uint RoleEntity = 105032;

    /// <summary>
    /// Kept in a field so that all hooks share one delegate, instead of a new one for each hook.
    /// </summary>
    private readonly Action<ComHook, Entity> _onHookEntity;

    public HookModeContext() => _onHookEntity = OnHookEntity;

    public override Type PlayerAiScriptType => typeof(AiPlayerHook);

    public override GameOptions GetDefaultOption() => new()
    {
        RoleChooseType = RoleChooseType.RandomOnStart,
        RoleListType = RoleListType.All,
        RoleList = [Role],
        RoleReplaceList = [new() { OrgRoleId = Role, DestRoleId = RoleEntity }],
        ExtraBuffList = [ModeCfg.PlayerBuffId],
    };

    /// <summary>
    /// The added 1 gives even a player with a score of zero a priority above zero.
    /// </summary>
    protected override int GetAttackPriority(BattlePlayer player) => player.ModeScore + 1;
    protected override long GetDropHeight(Entity deadEntity) => 2 * FixedMath.One;

    protected override void OnInitialize()
    {
        base.OnInitialize();
        EntityMgr.EntityCreateCallback += OnCreateEntity;
    }

    protected override void OnUninitialize()
    {
        base.OnUninitialize();
        // Must mirror the subscription in OnInitialize, or the entity manager would keep calling
        // this context.
        EntityMgr.EntityCreateCallback -= OnCreateEntity;
    }

    protected override void AddModeScore()
    {
        foreach (var player in PlayerMgr.PlayerList)
        {
            // With the default weights, 2 enemies, 3 crystals and a mode score of 4 add 200,000 +
            // 900,000 + 2,000,000 = 3,100,000.
            player.Score += ModeCfg.HookEnemyScore * player.Stat.GetStatValue(Msg.CONDTYPE.HookEnemy)
                + ModeCfg.HookScoreScore * player.Stat.GetStatValue(Msg.CONDTYPE.HookCrystal)
                + ModeCfg.FinalScore * player.ModeScore;
        }
    }

    private void OnCreateEntity(Entity entity)
    {
        if (entity.ResID == ModeCfg.HookResId)
            entity.GetComponent<ComHook>()?.HookEntityCallback += _onHookEntity;
    }

    private void OnHookEntity(ComHook hook, Entity caught)
    {
        if (hook.Entity.OwnerPlayer is not { } player)
            return;

        // Crystals are checked first and count whatever their camp is. Other catches count only if
        // they are player units of another camp, so hooking a team mate or a summoned unit adds
        // nothing.
        if (caught.ResID == ModeCfg.ScoreResId)
            player.Stat.IncStat(Msg.CONDTYPE.HookCrystal, 1);
        else if (caught.CampId != hook.Entity.CampId && caught.Unit is ComPlayerUnit)
            player.Stat.IncStat(Msg.CONDTYPE.HookEnemy, 1);
    }
}
