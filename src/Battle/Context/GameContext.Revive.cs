/*
 * Keeps a queue of players who wait for their role entity, both at the start of the battle and
 * after a death. InitPlayerEntities and ProcessPlayerUnitDieEnd add players through
 * AddToRevivePlayer, which stores the battle time at which they are due. UpdatePlayerRevive,
 * called from UpdateFramePost, removes due entries and revives those players. AddToRevivePlayer
 * keeps a player from being queued twice, and the role option decides who changes role and when.
 */
namespace Skirmish.Battle;

/// <content>When and where players revive.</content>
public partial class GameContext
{
    /// <summary>
    /// Serves both as the unlock time of spawn areas that define none and as the upper limit for
    /// the first delay of bots.
    /// </summary>
    private const int DefaultUnlockMs = 8000;

    /// <summary>The players who are waiting to revive, in the order of their deaths.</summary>
    public readonly List<PlayerReviveInfoInfo> PlayerReviveList = [];

    /// <summary>Probability that a bot changes its role when it dies.</summary>
    public virtual long ComputerChangeRoleProb => 333333;

    public virtual Vector2d GeneratePlayerRevivePos(BattlePlayer player) => Map.GetBornPos(player.CampId);

    /// <summary>The time until a dead player revives. It increases with each death.</summary>
    public virtual int GetPlayerReviveTimeMs(BattlePlayer player)
    {
        var config = GameConfig.Instance;
        // The death must already be counted, so that the first one gives the minimum. With a
        // minimum of 3000, a step of 1000 and a maximum of 5000, the fourth death gives 6000,
        // which is cut to 5000.
        var timeMs = config.MinReviveTimeMs + config.ReviveTimeIncStepMs * (player.Stat.DeathNumber - 1);
        timeMs = Math.Min(timeMs, config.MaxReviveTimeMs);
        // The ratio is applied after the cap, so a ratio above one can exceed the configured
        // maximum.
        return player.RoleEntity is { } role
            ? (int)FixedMath.FixMul(timeMs, role.Attr.GetAttrValue(AttrType.DeathTimeRatio))
            : timeMs;
    }

    /// <summary>The battle time at which the player revives. 0 if the player is not waiting.</summary>
    public long GetPlayerReviveTimeMs(uint playerId)
    {
        foreach (var info in PlayerReviveList)
        {
            if (info.PlayerId == playerId)
                return info.ReviveTimeMs;
        }

        return 0;
    }

    /// <summary>Does nothing if the player is already waiting.</summary>
    public virtual void AddToRevivePlayer(BattlePlayer player, int delayTimeMs)
    {
        // The first entry wins: a second call neither changes the due time nor creates a ghost.
        if (FindReviveIndex(player) >= 0)
            return;

        PlayerReviveList.Add(new(player.ID, FrameSynchr.CurrentTimeMs + delayTimeMs));
        if ((ModeOption & GameModeOption.EnableGhost) != 0)
            CreateGhost(player);
    }

    public void RemoveRevivePlayer(BattlePlayer player)
    {
        if (FindReviveIndex(player) is >= 0 and var index)
            PlayerReviveList.RemoveAt(index);
    }

    public virtual bool IsWaittingRevive(BattlePlayer player) => FindReviveIndex(player) >= 0;

    /// <summary>Returns true to destroy the dead role entity, false to keep it for the revival.</summary>
    public virtual bool ProcessPlayerUnitDieEnd(ComPlayerUnit? unit)
    {
        if (unit?.Entity.OwnerPlayer is not { } player)
            return false;

        // Must precede the role change, because the delay and the ghost's position are read from
        // the role entity that died.
        AddToRevivePlayer(player, GetPlayerReviveTimeMs(player));
        if (unit.LastUnitState == UnitState.Dead)
            ChangeRoleOnDeath(player);
        return false;
    }

    public virtual void ProcessPlayerRoleCreate(BattlePlayer player, Entity? roleEnt)
    {
    }

    public virtual void OnPlayerUnitBorn(ComPlayerUnit playerUnit)
    {
    }

    protected virtual void OnPlayerCreate(BattlePlayer player)
    {
    }

    /// <summary>Creates the players' entities now, or when their spawn areas unlock, depending on the options.</summary>
    protected virtual void InitPlayerEntities()
    {
        // Options not listed here queue nobody.
        switch (Options.RoleChooseType)
        {
            case RoleChooseType.ChooseAtHome:
            case RoleChooseType.ChooseOnStart:
            case RoleChooseType.ChooseOnDeath:
            case RoleChooseType.ChooseAtHomeWhenLocked:
                foreach (var player in PlayerMgr.PlayerList)
                    AddToRevivePlayer(player, GetFirstDelayMs(player));
                break;

            case RoleChooseType.GlobalRandomOnStart:
                // The role has to be set before ReviveAll, which revives the players within the
                // same call.
                AssignSameRole();
                ReviveAll();
                break;

            case RoleChooseType.RandomOnStart:
            case RoleChooseType.RandomOnDeath:
                ReviveAll();
                break;
        }
    }

    protected virtual void UpdatePlayerRevive()
    {
        // Delays differ between players, so the list is not sorted by due time and the loop can't
        // stop at the first entry that isn't due. The index only moves past entries that stay,
        // since a removal shifts the next one into its place.
        for (var i = 0; i < PlayerReviveList.Count;)
        {
            var info = PlayerReviveList[i];
            if (info.ReviveTimeMs > FrameSynchr.CurrentTimeMs)
            {
                i++;
                continue;
            }

            // Removed before reviving, so that code called by Revive no longer sees the player as
            // waiting.
            PlayerReviveList.RemoveAt(i);
            // Entries are dropped without a revival if the player is gone or already has a living
            // role. A player without a role entity, as at the start, does revive.
            if (PlayerMgr.GetPlayer(info.PlayerId) is { RoleEntity: not { Unit.IsAlive: true } } player)
                player.Revive();
        }
    }

    private int FindReviveIndex(BattlePlayer player)
    {
        for (var i = 0; i < PlayerReviveList.Count; i++)
        {
            if (PlayerReviveList[i].PlayerId == player.ID)
                return i;
        }

        return -1;
    }

    private static void CreateGhost(BattlePlayer player)
    {
        // Needs a dead role entity for the position, so a player queued before having one gets no
        // ghost. An existing temporary entity is not replaced.
        if (player is { TmpCtrlEntity: null, RoleEntity: { Unit: not { IsAlive: true } } role })
            player.CreateTmpEntity(GameConfig.Instance.PlayerGhostResId, role.Transform2D.Pos, player.GhostSkinId, false);
    }

    private void ChangeRoleOnDeath(BattlePlayer player)
    {
        switch (Options.RoleChooseType)
        {
            // The condition covers both options, so human players keep their role here.
            case RoleChooseType.ChooseAtHome or RoleChooseType.ChooseOnDeath when player.IsComputer:
                if (Random.NextLong(FixedMath.One) < ComputerChangeRoleProb)
                    player.AiRandomChangeValidRole();
                break;

            case RoleChooseType.RandomOnDeath:
                player.RandomChangeValidRole();
                break;
        }
    }

    /// <summary>Human players start when their spawn area unlocks, bots at random times before that.</summary>
    private int GetFirstDelayMs(BattlePlayer player)
    {
        // An unlock time of 0 counts as missing and gives 8000 ms.
        var delayMs = Map.GetBornPoint(player.CampId) is { Info.UnlockSec: > 0 and var seconds } ? seconds * 1000 : DefaultUnlockMs;
        if (!player.IsComputer)
            return delayMs;

        // If the area unlocks after 20 seconds, humans wait 20000 ms and bots between 2000 and
        // 8000. After 5 seconds, it is 5000 ms for humans and between 1250 and 5000 for bots.
        var maxDelayMs = Math.Min(delayMs, DefaultUnlockMs);
        return Random.NextInt(maxDelayMs / 4, maxDelayMs);
    }

    private void ReviveAll()
    {
        foreach (var player in PlayerMgr.PlayerList)
            AddToRevivePlayer(player, 0);
        // A delay of 0 is due at the current time, so this revives the new entries at once instead
        // of at the end of the next frame. Players who were already waiting keep their time.
        UpdatePlayerRevive();
    }

    private void AssignSameRole()
    {
        // The first player's valid roles decide for everyone. Without players or valid roles, all
        // keep their current role.
        if (PlayerMgr.PlayerList is not [{ ValidRoles: { Count: > 0 } roles }, ..])
            return;

        // Drawn once outside the loop, so that all players get the same role.
        var roleId = roles[Random.NextInt(roles.Count)].Id;
        foreach (var player in PlayerMgr.PlayerList)
            player.ChangeRole(roleId);
    }
}
