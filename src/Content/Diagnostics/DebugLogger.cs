using System.Diagnostics;

namespace Skirmish.Content;

/// <summary>
/// Help for developers; the calls are left out of every build that does not define their symbol. Two machines that lost step
/// are compared by what each wrote down frame by frame.
/// </summary>
public static class DebugLogger
{
    private const string TestVersion = "TEST_VERSION";
    private const string RecordFrames = "FRAME_SYNC_RECORD";

    private static StreamWriter? _frameSyncRecorder;

    /// <summary>Lines for the log on the screen.</summary>
    public static event Action<string>? Printed;

    [Conditional(TestVersion)]
    public static void Print(object? obj) => Printed?.Invoke($"{obj}");

    [Conditional(TestVersion)]
    public static void PrintFormat(Color color, object? obj) => Printed?.Invoke($"<color=#{Utility.ToUint24(color):X6}>{obj}</color>");

    /// <summary>Begins the file anew.</summary>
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

    /// <summary>With the calls that led here, the nearest first and <paramref name="stackCount"/> at most.</summary>
    [Conditional(RecordFrames)]
    public static void FrameSyncRecordWithStack(int stackCount, string format, params object?[] args)
    {
        _frameSyncRecorder?.WriteLine(format, args);
        foreach (var call in new StackTrace(skipFrames: 1, fNeedFileInfo: true).ToString().Split('\n').Take(stackCount))
            _frameSyncRecorder?.WriteLine(call.TrimEnd());
    }

    /// <summary>Closes the file. The game does so when it is put aside and when it ends.</summary>
    public static void Flush()
    {
        _frameSyncRecorder?.Dispose();
        _frameSyncRecorder = null;
    }
}
