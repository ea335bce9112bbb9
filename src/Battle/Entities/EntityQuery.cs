namespace Skirmish.Battle;

/// <summary>The entities of one record in list order, for a <c>foreach</c> that allocates nothing.</summary>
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
