namespace Skirmish.Transport;

/// <summary>Detects duplicates among sequence numbers that may arrive out of order, to reject replayed datagrams.</summary>
public sealed class ReplayWindow
{
    // Numbers that are further behind the highest one are rejected, because it is no longer known whether they were received.
    private const int WindowSize = 64;

    // Bit mask of the received numbers below the highest one, _last. Bit 0 stands for the number directly below it.
    private ulong _receivedBefore;
    private ulong _last;

    public bool IsNew(ulong number)
    {
        if (number > _last)
        {
            // C# masks shift counts to 6 bits, so larger steps need their own case.
            var step = number - _last;
            _receivedBefore = step <= WindowSize ? (_receivedBefore << 1 | 1) << (int)(step - 1) : 0;
            _last = number;
            return true;
        }

        var age = _last - number;
        if (age is 0 or > WindowSize || (_receivedBefore >> (int)(age - 1) & 1) != 0)
            return false;

        _receivedBefore |= 1ul << (int)(age - 1);
        return true;
    }
}
