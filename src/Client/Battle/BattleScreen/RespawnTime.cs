namespace Skirmish.Client;

public static class RespawnTime
{
    extension(BattlePlayer player)
    {
        public bool IsDefeated => player.RoleEntity?.Unit?.UnitState == UnitState.DieEnd;

        /// <summary>Seconds until the player's fighter respawns. Null if it is alive, or if it does not respawn by itself.</summary>
        public long? RespawnSeconds => player.IsDefeated && player.Context.GetPlayerReviveTimeMs(player.ID) is > 0 and var respawnTimeMs
            ? Math.Max(0, (respawnTimeMs - player.Context.FrameSynchr.CurrentTimeMs + 500) / 1000)
            : null;
    }
}
