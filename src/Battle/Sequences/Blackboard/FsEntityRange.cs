namespace Skirmish.Battle;

/// <summary>The entities in consecutive slots of a blackboard. Skips empty slots.</summary>
public readonly struct FsEntityRange(FsParam param, int first, int count)
{
    public Enumerator GetEnumerator() => new(param, first, first + count);

    public struct Enumerator(FsParam param, int next, int end)
    {
        private int _next = next;

        public Entity Current { get; private set; } = null!;

        public bool MoveNext()
        {
            while (_next < end)
            {
                if (param.GetEntity(_next++) is not { } entity)
                    continue;

                Current = entity;
                return true;
            }

            return false;
        }
    }
}
