using System.Runtime.InteropServices;

namespace Skirmish.Foundation;

/// <summary>Access to the terminal that the program was started from.</summary>
public static partial class Terminal
{
    private const uint ParentProcess = uint.MaxValue;

    /// <summary>Shows the output in the terminal on Windows, where programs with a window have no console of their own.</summary>
    public static void AttachToParentConsole()
    {
        if (OperatingSystem.IsWindows())
            AttachConsole(ParentProcess);
    }

    [LibraryImport("kernel32")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool AttachConsole(uint process);
}
