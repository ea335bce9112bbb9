using System.Diagnostics;

namespace Skirmish.Content;

/// <summary>
/// Debugging aids. Calls are left out of builds that do not define their symbol. To find out why two machines are out of sync,
/// compare the records that they have written for each frame.
/// </summary>
public static class DebugLogger
{
    private const string TestVersion = "TEST_VERSION";

    /// <summary>The symbol of builds that record the state of each frame.</summary>
    public const string RecordFrames = "FRAME_SYNC_RECORD";

    private static StreamWriter? _frameSyncRecorder;

    /// <summary>Raised with lines for the log on the screen.</summary>
    public static event Action<string>? Printed;

    [Conditional(TestVersion)]
    public static void Print(object? obj) => Printed?.Invoke($"{obj}");

    [Conditional(TestVersion)]
    public static void PrintFormat(Color color, object? obj) => Printed?.Invoke($"<color=#{Utility.ToUint24(color):X6}>{obj}</color>");

    /// <summary>Creates the file, or empties it.</summary>
    [Conditional(RecordFrames)]
    public static void OpenFrameSyncRecorder()
    {
        if (_frameSyncRecorder is not null)
            return;

        Utility.EnsureFolder(Device.CacheFolder);
        var path = Path.Combine(Device.CacheFolder, "FrameSyncRecord.txt");
        _frameSyncRecorder = new StreamWriter(path) { NewLine = "\n" };
    }

    [Conditional(RecordFrames)]
    public static void FrameSyncRecord(string format, params object?[] args) => _frameSyncRecorder?.WriteLine(format, args);

    /// <summary>Also writes the innermost calls of the stack, at most <paramref name="stackCount"/>.</summary>
    [Conditional(RecordFrames)]
    public static void FrameSyncRecordWithStack(int stackCount, string format, params object?[] args)
    {
        _frameSyncRecorder?.WriteLine(format, args);
        foreach (var call in new StackTrace(skipFrames: 1, fNeedFileInfo: true).ToString().Split('\n').Take(stackCount))
            _frameSyncRecorder?.WriteLine(call.TrimEnd());
    }

    /// <summary>Closes the file. Called when the game is paused or ends.</summary>
    public static void Flush()
    {
        _frameSyncRecorder?.Dispose();
        _frameSyncRecorder = null;
    }
}
