namespace Skirmish.Battle;

/// <content>What the map's record sets out, once and again.</content>
public partial class Map
{
    public FixedSpawner? GetFixedSpawner(uint id) => throw new NotSupportedException("Map.GetFixedSpawner");
    public void DisableAllSpawner() => throw new NotSupportedException("Map.DisableAllSpawner");
}
