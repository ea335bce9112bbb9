namespace Skirmish.Battle;

/// <summary>The spawn list of a single spawner on the map. Replaces the list of its record.</summary>
public class DynSpawnerData : DynMeta
{
    public DynamicEntityData[] Entities = [];
}
