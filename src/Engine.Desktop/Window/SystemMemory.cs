using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// <summary>How the system's memory is asked for by libraries that draw.</summary>
internal static class SystemMemory
{
    private const int MappingThreshold = -3, Megabyte = 1 << 20;

    /// <summary>
    /// Where the processor does the drawing, pictures lie in this program's memory, and Linux keeps what they leave for others of
    /// their size. From now on it takes everything back at once that is larger than a megabyte.
    /// </summary>
    public static void GiveBackPictures()
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            SetOption(MappingThreshold, Megabyte);
        }
        catch (EntryPointNotFoundException) { } // another C library, which needs no telling
    }

    [DllImport("libc", EntryPoint = "mallopt")]
    private static extern int SetOption(int option, int value);
}
