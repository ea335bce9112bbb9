namespace Skirmish.Battle;

public class ResSpawner
{
    public RespawnMethod Rm = RespawnMethod.Destroy;
    public SpawnMethod Gm;
    public bool Follow = true;
    public bool AsOwner;
    public long EjectHeight = 1_000_000;
    public int GenDelayMs;
    public int GenTimeMs;
    public long MinRadius;
    public long MaxRadius;
    [ResId(typeof(EntityRes))] public uint[] EntityIds = [];
    public string SpawnAudio = "";
}
