using System.Runtime.InteropServices;

namespace Skirmish.Foundation;

/// <summary>Where the program was started from, if that shows text.</summary>
public static partial class Terminal
{
    private const uint OfParent = uint.MaxValue;

    /// <summary>Windows gives a program that opens a window no place to print to: it shares the one of whoever started it.</summary>
    public static void Join()
    {
        if (OperatingSystem.IsWindows())
            AttachConsole(OfParent);
    }

    [LibraryImport("kernel32")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool AttachConsole(uint process);
}
