namespace Skirmish.Battle;

/// <summary>Each player fights alone, in a safe area that shrinks. The last one alive wins.</summary>
[GameMode(GameMode.Survival)]
public partial class SurvivalModeContext : GameContext<SurvivalModeConfig>
{
    private SurvivalModeMapConfig _modeMapCfg = new();
    private bool _forceLv3SkillItem;

    public override bool NeedVoice => false;
    public override bool CanDragCamera => false;
    public override uint GraveId => 0;
    public override uint GhostId => ModeCfg.GhostResId;
    public override bool ForceLv3SkillItem => _forceLv3SkillItem;
    public override GameModeOption ModeOption => GameModeOption.CollectSkill | GameModeOption.ChangeRoleKeepState;
    public override Type PlayerAiScriptType => typeof(AiPlayerSurvival);

    private int Now => (int)FrameSynchr.CurrentTimeMs;

    public override GameOptions GetDefaultOption() => new()
    {
        RoleChooseType = RoleChooseType.GlobalRandomOnStart,
        RoleListType = RoleListType.All,
        RoleList = [.. ModeCfg.RoleList],
        ForbidRoleList = [.. ModeCfg.ForbidRoleList],
    };

    public override void Warmup(GameCreateInfo info)
    {
        base.Warmup(info);
        Warmupper.WarmupEntity(ModeCfg.GhostResId, 0);
        Warmupper.WarmupEntity(ModeCfg.DeathGhostResId, 0);
        Warmupper.WarmupEntity(ModeCfg.DeathDropEntResId, 0);
        Warmupper.WarmupEntity(ModeCfg.SkillItemResId, 0);
        Warmupper.WarmupSkill(ModeCfg.RecoverSkillId, 0);
        if (info.MapConfig.Meta is not SurvivalModeMapConfig map)
            return;

        foreach (var batch in (SupplySpawnBatchInfo[])[.. map.Supplies, .. map.OtherSpawns])
        {
            foreach (var entity in batch.Ents)
                Warmupper.WarmupEntity(entity.EntId, 0);
        }
    }

    public override void ProcessPlayerRoleCreate(BattlePlayer player, Entity? roleEnt) =>
        roleEnt?.Skill?.AddSkill(ModeCfg.RecoverSkillId, false);

    protected override void LoadEnvironment()
    {
        // Must be the first random number of the battle.
        _forceLv3SkillItem = Random.NextLong(FixedMath.One) < ModeCfg.Lv3SkillItemProb;
        base.LoadEnvironment();
    }

    protected override void OnInitialize()
    {
        _modeMapCfg = Map.Config.Meta as SurvivalModeMapConfig ?? new();
        InitArea();
        PlaceSkillItems();
    }

    protected override void UpdateGame()
    {
        UpdateArea();
        UpdateSpawns();
        if (Now % 1000 < FrameSynchr.MsPerFrame)
            DamageOutside();
        UpdateGhosts();
    }

    // Titles are only for team modes.
    protected override void CollectChenghaoData()
    {
    }
}
