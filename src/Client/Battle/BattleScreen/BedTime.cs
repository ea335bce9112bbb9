namespace Skirmish.Client;

public static class BedTime
{
    extension(BattlePlayer player)
    {
        /// <summary>Until he wakes up; null while he is awake.</summary>
        public long? SecondsInBed => player.RoleEntity?.Unit?.UnitState == UnitState.DieEnd
            ? Math.Max(0, (player.Context.GetPlayerReviveTimeMs(player.ID) - player.Context.FrameSynchr.CurrentTimeMs + 500) / 1000)
            : null;
    }
}
