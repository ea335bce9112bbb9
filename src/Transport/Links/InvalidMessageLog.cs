namespace Skirmish.Transport;

/// <summary>
/// Logs invalid messages. Only one per interval is written, so that a flood cannot fill the log. The others are counted.
/// </summary>
internal static class InvalidMessageLog
{
    // Seconds between two log lines.
    private const double LogInterval = 60;

    private static double _lastLine = double.NegativeInfinity;
    private static int _suppressed;

    public static void Report(string message)
    {
        if (Clock.RealTime - _lastLine < LogInterval)
        {
            _suppressed++;
            return;
        }
        Log.Warning(_suppressed == 0 ? message : $"{message} (after {_suppressed} others)");
        (_lastLine, _suppressed) = (Clock.RealTime, 0);
    }
}
