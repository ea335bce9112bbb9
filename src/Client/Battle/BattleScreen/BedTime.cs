namespace Skirmish.Client;

public static class BedTime
{
    extension(BattlePlayer player)
    {
        public bool IsInBed => player.RoleEntity?.Unit?.UnitState == UnitState.DieEnd;

        /// <summary>Seconds until the player's fighter respawns. Null if it is alive, or if it does not respawn by itself.</summary>
        public long? SecondsInBed => player.IsInBed && player.Context.GetPlayerReviveTimeMs(player.ID) is > 0 and var end
            ? Math.Max(0, (end - player.Context.FrameSynchr.CurrentTimeMs + 500) / 1000)
            : null;
    }
}
