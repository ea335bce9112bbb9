using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using static SDL.SDL3;

namespace Skirmish.Engine;

/// <content>Copying images to the clipboard.</content>
public static partial class Clipboard
{
    private static readonly byte[] Png = "image/png\0"u8.ToArray();

    // Pinned, because other programs can request the image until something else is copied.
    private static byte[] _picture = [];

    /// <returns>False if the system does not support it.</returns>
    public static unsafe bool SetPicture(byte[] png)
    {
        if (Display.Window is null)
            return false;
        _picture = GC.AllocateUninitializedArray<byte>(png.Length, pinned: true);
        png.CopyTo(_picture, 0);
        fixed (byte* type = Png)
            return SDL_SetClipboardData(&ProvidePicture, null, 0, &type, 1);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static unsafe nint ProvidePicture(nint userdata, byte* type, nuint* size)
    {
        *size = (nuint)_picture.Length;
        return Marshal.UnsafeAddrOfPinnedArrayElement(_picture, 0);
    }
}
