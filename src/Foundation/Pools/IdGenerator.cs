namespace Skirmish.Foundation;

/// <summary>
/// Generates ids, starting at 1. The id that was returned last is reused first. This order is part of the deterministic simulation.
/// </summary>
public sealed class IdGenerator
{
    private uint[] _free = new uint[4 * InitialCapacity.Large];
    private int _freeCount;
    private uint _maxId;

    public uint Get() => _freeCount > 0 ? _free[--_freeCount] : ++_maxId;

    public void Return(uint id)
    {
        if (_freeCount == _free.Length)
            Array.Resize(ref _free, 2 * _freeCount);
        _free[_freeCount++] = id;
    }

    public void Reset()
    {
        _freeCount = 0;
        _maxId = 0;
    }
}
