namespace Skirmish.Battle;

/// <summary>Enumerates the entities with one record in list order, without allocations.</summary>
public struct EntityQuery(FastList<Entity> entities, uint resId)
{
    private readonly int _count = entities.Count;
    private int _index = -1;

    public readonly Entity Current => entities[_index];

    public readonly EntityQuery GetEnumerator() => this;

    public bool MoveNext()
    {
        while (++_index < _count)
        {
            var entity = entities[_index];
            if (!entity.Destroyed && entity.ResID == resId)
                return true;
        }

        return false;
    }
}
