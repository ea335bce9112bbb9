namespace Skirmish.Battle;

public class DotaModeConfig : GameModeConfig
{
    [ResId(typeof(EntityRes))] public uint TowerResId;
    public int BaseMoveCountdownMs = 60_000;
    public int BaseChangeShapeTimeMs = 5000;
    public long MonsterDamageScore = 1000;
    public long BuildingDamageScore = 1000;
    public int Ai_BaseUnitPower = 5;
}
