#define FRAME_SYNC_RECORD
#define TEST_VERSION

namespace Skirmish.Content.Tests;

public sealed class DiagnosticsTests : GameFolderTests
{
    [Fact]
    public void Only_failed_assertions_and_exceptions_are_reported()
    {
        var reported = new List<string>();
        LogHandler.CreateInstance().Reported += reported.Add;

        Log.Error("an error");
        Log.Assert(false, "an assertion");
        Log.Exception(new InvalidOperationException("an exception"));
        LogHandler.DestroyInstance();
        Log.Assert(false, "not reported");

        Assert.Equal(2, reported.Count);
        Assert.StartsWith("an assertion\r\n", reported[0]);
        Assert.Contains("an exception\r\n", reported[1]);
    }

    [Fact]
    public void Frames_are_logged_while_the_recorder_is_open()
    {
        DebugLogger.FrameSyncRecord("before");
        DebugLogger.OpenFrameSyncRecorder();
        DebugLogger.FrameSyncRecord("{0} {1}", 1, "one");
        DebugLogger.FrameSyncRecordWithStack(1, "two");
        DebugLogger.Flush();
        DebugLogger.FrameSyncRecord("after");
        DebugLogger.Flush();

        var lines = File.ReadAllLines(Path.Combine(Device.CacheFolder, "FrameSyncRecord.txt"));
        Assert.Equal(["1 one", "two"], lines[..2]);
        Assert.Contains(nameof(Frames_are_logged_while_the_recorder_is_open), Assert.Single(lines[2..]));
    }

    [Fact]
    public void Printed_lines_contain_their_colour()
    {
        var printed = "";
        DebugLogger.Printed += OnPrinted;
        DebugLogger.PrintFormat(new Color(1, 0, 0, 0), "x");
        DebugLogger.Printed -= OnPrinted;

        Assert.Equal("<color=#FF0000>x</color>", printed);

        void OnPrinted(string line) => printed = line;
    }

    [Fact]
    public void Decryption_restores_the_text_and_invalid_arguments_return_zero()
    {
        var key = "0123456789abcdef"u8.ToArray();
        var text = "a b c d e f g h "u8.ToArray();
        var cipher = new byte[40];
        var plain = new byte[32];

        Assert.Equal(32, Aes.Encrypt(key, text, 0, 16, cipher, 8));
        Assert.Equal(16, Aes.Decrypt(key, cipher, 8, 32, plain, 0));
        Assert.Equal(text, plain[..16]);

        Assert.Equal(0, Aes.Encrypt(new byte[32], text, cipher));
        Assert.Equal(0, Aes.Encrypt(key, text, new byte[31]));
        Assert.Equal(0, Aes.Decrypt(key, cipher, 8, 31, plain, 0));
    }
}
