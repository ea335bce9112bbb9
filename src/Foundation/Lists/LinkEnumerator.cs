using System.Collections;

namespace Skirmish.Foundation;

/// <summary>Enumerates linked nodes. The next node is determined when the enumerator moves on, not earlier.</summary>
public struct LinkEnumerator<T>(T? first) : IEnumerator<T> where T : LinkNode<T>
{
    private T? _current;

    public readonly T Current => _current!;
    readonly object IEnumerator.Current => Current;

    public bool MoveNext()
    {
        var next = _current == null ? first : _current.Next;
        if (next == null)
            return false;

        _current = next;
        return true;
    }

    public void Reset() => _current = null;
    public readonly void Dispose() { }
}
