namespace Skirmish.Battle;

/// <summary>What the map gives one entity beside its record: an object for each component that asks for one.</summary>
public partial class EntityDynMeta
{
    [NotStored] public object?[] Metas = [];
    [Stored] private string[] _s = [];
}
