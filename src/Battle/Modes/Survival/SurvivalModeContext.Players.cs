namespace Skirmish.Battle;

/// <content>Eliminated players, their order, and what they drop.</content>
public partial class SurvivalModeContext
{
    private const long ThrowHeight = 2 * FixedMath.One;
    private const int GhostTimeMs = 3000;
    private const long MaxGhostDistance = 20 * FixedMath.One;

    public Action<BattlePlayer>? PlayerDeathCallback;

    /// <summary>In the order in which the players were eliminated.</summary>
    public readonly List<BattlePlayer> PlayerDeathList = [];

    public int LeftPlayerCnt => PlayerMgr.PlayerList.Count - PlayerDeathList.Count;

    private BattlePlayer? FirstSurvivor => PlayerMgr.PlayerList.Find(player => !PlayerDeathList.Contains(player));

    /// <summary>A random position away from all living enemies.</summary>
    public override Vector2d GeneratePlayerRevivePos(BattlePlayer player) => Map.GetRandomPosOnGround((x, y) =>
    {
        var pos = new IntVec2(x, y).Center;
        foreach (var otherPlayer in PlayerMgr.PlayerList)
        {
            if (otherPlayer.CampId != player.CampId
                && otherPlayer.RoleEntity is { Unit.IsAlive: true } role
                && pos.SqrDistance(role.Transform2D.Pos) < FixedMath.FixSquare(ModeCfg.MinBornDistance))
                return false;
        }
        return true;
    });

    public override bool ProcessPlayerUnitDieEnd(ComPlayerUnit? unit)
    {
        if (unit == null)
            return false;

        DropSkill(unit.Entity);
        DropItem(unit.Entity);
        if (unit.Entity.OwnerPlayer is { } player && LeftPlayerCnt > 1)
            SetPlayerFinish(player);
        return false;
    }

    public override uint GetWinCamp() => LeftPlayerCnt > 1 ? 0 : FirstSurvivor?.CampId ?? 0;

    /// <summary>Bots do not attack stronger enemies.</summary>
    public override int GetAttackPriority(Entity srcEnt, Entity? targetEnt) =>
        targetEnt == null || GetEntityThreat(srcEnt) < GetEntityThreat(targetEnt) ? 0 : base.GetAttackPriority(srcEnt, targetEnt) / 2;

    protected override bool CheckFinish() => LeftPlayerCnt < 2;

    protected override void ProcessFinish()
    {
        foreach (var player in PlayerDeathList)
        {
            if (player.TmpCtrlEntity is { } ghost)
                player.CreateTmpEntity(ModeCfg.DeathGhostResId, ghost.Transform2D.Pos, 0, false);
        }
    }

    protected override void ProcessPlayerFinish(BattlePlayer player)
    {
        PlayerDeathList.Add(player);
        if (player.RoleEntity is { } role)
        {
            player.CreateTmpEntity(ModeCfg.GhostResId, role.Transform2D.Pos, player.GhostSkinId, false);
            player.DestroyRoleEntity();
        }

        if (player is { IsComputer: true, TmpCtrlEntity: { Movable: ComMovement move } ghost })
            FollowLivingPlayer(player, ghost, move);
        PlayerDeathCallback.Raise(player);
    }

    public override int GetPlayerFinishIndex(BattlePlayer player) =>
        PlayerDeathList.IndexOf(player) is >= 0 and var index ? index : PlayerDeathList.Count;

    protected override void FillResultBaseData(GameResultData result)
    {
        base.FillResultBaseData(result);
        foreach (var camp in result.TeamResult)
        {
            var index = PlayerDeathList.FindIndex(player => player.CampId == camp.Camp);
            camp.Rank = index < 0 ? 0 : (uint)(PlayerDeathList.Count - index);
        }
        InsertionSorter.InsertionSort(result.TeamResult, (a, b) => a.Rank.CompareTo(b.Rank));
    }

    protected override void FillReusltMvpPlayerData(GameResultData result)
    {
        if (LeftPlayerCnt != 1 || FirstSurvivor is not { } winner)
            return;

        result.MvpRoleId = winner.RoleId;
        foreach (var slot in winner.RoleEntity?.Skill?.Slots ?? [])
        {
            if (slot.DefaultSkill is { } skill)
                result.MvpSkillIds.Add(skill.Res.ResId);
        }
    }

    // Drops the best normal skill or the ultimate skill, each with a probability of 50%.
    private void DropSkill(Entity role)
    {
        if (role.Skill is not { Slots: { Count: > 0 } slots })
            return;

        var (normal, level) = (0u, 0);
        for (var i = 0; i < slots.Count - 1; i++)
        {
            if (slots[i].DefaultSkill?.Res is { } res && res.Lvl > level)
                (normal, level) = (res.ResId, res.Lvl);
        }

        var ultimate = slots[^1].DefaultSkill?.Res.ResId ?? 0;
        if (normal != 0 && ultimate != 0 && Random.NextInt(10000) >= 5000)
            normal = 0;

        var skill = normal != 0 ? normal : ultimate;
        if (skill != 0)
            ComSkillItem.Drop(this, ModeCfg.SkillItemResId, role.Transform2D.Pos, 2 * role.Physics2D!.Radius, skill);
    }

    private void DropItem(Entity role)
    {
        if (ModeCfg.DeathDropEntResId != 0)
            SpawnThrown(new() { ResId = ModeCfg.DeathDropEntResId, Pos = role.Transform2D.Pos }, ThrowHeight, 2 * role.Physics2D!.Radius);
    }

    /// <summary>Keeps the ghost of a bot near a living player.</summary>
    private void FollowLivingPlayer(BattlePlayer player, Entity ghost, ComMovement move)
    {
        var players = PlayerMgr.PlayerList;
        BattlePlayer? followedPlayer = null;
        var first = Random.NextInt(players.Count);
        for (var i = 0; i < players.Count; i++)
        {
            var candidate = players[(first + i) % players.Count];
            if (candidate == player || candidate.RoleEntity is not { Unit.IsAlive: true } role)
                continue;

            followedPlayer ??= candidate;
            if (role.Transform2D.Pos.Distance(ghost.Transform2D.Pos) >= MaxGhostDistance)
                continue;

            followedPlayer = candidate;
            break;
        }

        if (followedPlayer?.CtrlEntity is { } target)
            move.PatrolAround(target, 10 * FixedMath.One, 5000, 3000, false);
    }

    // Bots leave some time after their death, one after the other. Ghosts of human players stay, because they may only be disconnected.
    private void UpdateGhosts()
    {
        foreach (var player in PlayerDeathList)
        {
            if (player is not { IsComputer: true, TmpCtrlEntity: not null } || Now - player.LastDieTimeMs <= player.ID * 1000 + GhostTimeMs)
                continue;

            player.DestroyTmpEntity();
            player.IsLeft = true;
        }
    }
}
