namespace Skirmish.Battle;

/// <summary>What one spawner of the map sets out, in place of its record's list.</summary>
public class DynSpawnerData : DynMeta
{
    public DynamicEntityData[] Entities = [];
}
