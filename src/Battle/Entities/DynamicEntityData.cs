namespace Skirmish.Battle;

/// <summary>An entity and what it is given beside its record.</summary>
public partial class DynamicEntityData
{
    public uint ResId;
    [NotStored] public object?[] Metas = [];
    [Stored] private string[] _s = [];
}
