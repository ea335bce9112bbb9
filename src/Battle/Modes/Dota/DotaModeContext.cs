namespace Skirmish.Battle;

/// <summary>Two camps attack each other's base. Shortly before the time is up, the bases start to walk towards each other.</summary>
[GameMode(GameMode.Dota)]
public class DotaModeContext : BaseRaceContext<DotaModeConfig>
{
    public Action? KeyTimeCallback;

    protected override int BaseUnitPower => ModeCfg.Ai_BaseUnitPower;

    protected override void UpdateGame()
    {
        if (ReachesTimeLeft(ModeCfg.BaseMoveCountdownMs + ModeCfg.BaseChangeShapeTimeMs))
        {
            for (var i = 0; i < BaseList.Count; i++)
                (BaseList[i]?.Unit as ComBaseUnit)?.ChangeShape();
        }

        if (!ReachesTimeLeft(ModeCfg.BaseMoveCountdownMs))
            return;

        for (var i = 0; i < BaseList.Count; i++)
            (BaseList[i]?.Unit as ComBaseUnit)?.BeginMove();
        KeyTimeCallback.Raise();
    }

    protected override void AddModeScore()
    {
        foreach (var player in PlayerMgr.PlayerList)
        {
            player.Score += FixedMath.FixMul(player.Stat.MonsterDamage, ModeCfg.MonsterDamageScore)
                + FixedMath.FixMul(player.Stat.BuildingDamage, ModeCfg.BuildingDamageScore);
        }
    }

    /// <summary>True only in the frame in which the remaining time falls to this value.</summary>
    private bool ReachesTimeLeft(int timeMs)
    {
        var leftMs = GameTimeSec * 1000 - FrameSynchr.CurrentTimeMs;
        return GameTimeSec >= 1 && leftMs <= timeMs && leftMs + FrameSynchr.MsPerFrame > timeMs;
    }
}
