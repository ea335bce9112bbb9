namespace Skirmish.Foundation;

/// <summary>
/// Numbers from 1 upward; a returned one is handed out again first. Simulations that must agree depend on that order.
/// </summary>
public sealed class IdGenerator
{
    private uint[] _free = new uint[4 * Room.Many];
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
