namespace Skirmish.Transport;

/// <summary>What arrives and cannot be read. With a line for each, strangers could fill the log, so most are only counted.</summary>
internal static class Unreadable
{
    // Seconds between two lines.
    private const double Pause = 60;

    private static double _lastLine = double.NegativeInfinity;
    private static int _untold;

    public static void Note(string what)
    {
        if (Clock.RealTime - _lastLine < Pause)
        {
            _untold++;
            return;
        }
        Log.Warning(_untold == 0 ? what : $"{what} (after {_untold} others)");
        (_lastLine, _untold) = (Clock.RealTime, 0);
    }
}
