namespace Skirmish.Battle;

/// <summary>A race for the enemy's base. Shortly before the end the bases rise and walk towards each other.</summary>
[GameMode(GameMode.Dota)]
public class DotaModeContext : BaseRaceContext<DotaModeConfig>
{
    public Action? KeyTimeCallback;

    protected override int BaseUnitPower => ModeCfg.Ai_BaseUnitPower;

    protected override void UpdateGame()
    {
        if (PassesTimeLeft(ModeCfg.BaseMoveCountdownMs + ModeCfg.BaseChangeShapeTimeMs))
        {
            for (var i = 0; i < BaseList.Count; i++)
                (BaseList[i]?.Unit as ComBaseUnit)?.ChangeShape();
        }

        if (!PassesTimeLeft(ModeCfg.BaseMoveCountdownMs))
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

    /// <summary>True in the one frame in which the time that is left falls to so much.</summary>
    private bool PassesTimeLeft(int timeMs)
    {
        var leftMs = GameTimeSec * 1000 - FrameSynchr.CurrentTimeMs;
        return GameTimeSec >= 1 && leftMs <= timeMs && leftMs + FrameSynchr.MsPerFrame > timeMs;
    }
}
