namespace Skirmish.Battle;

public class ResSupplyBox
{
    public long EjectHeight = 1_000_000;
    public uint OpenTimeMs;
    public long MinRadius;
    public long MaxRadius;
    public EntityIdWeightGroup[] SpawnList = [];
    public string SpawnAudio = "";
}
