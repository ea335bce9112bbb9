namespace Skirmish.Transport;

/// <summary>Numbers that rise, some of which come twice or overtake each other. Each counts once.</summary>
public sealed class Once
{
    // So far behind the last one nobody is waited for.
    private const int Remembered = 64;

    // Which of those just before the last one have come: bit 0 for the one before.
    private ulong _before;
    private ulong _last;

    public bool IsNew(ulong number)
    {
        if (number > _last)
        {
            // A shift by more than there is would shift by less.
            var step = number - _last;
            _before = step < Remembered ? _before << (int)step | 1ul << (int)(step - 1) : 0;
            _last = number;
            return true;
        }

        var age = _last - number;
        if (age is 0 or > Remembered || (_before >> (int)(age - 1) & 1) != 0)
            return false;

        _before |= 1ul << (int)(age - 1);
        return true;
    }
}
