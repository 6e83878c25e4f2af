using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// <summary>The graphics library tells of missing memory only to those who ask.</summary>
internal static unsafe class GraphicsErrors
{
    private const int NoError = 0, OutOfMemory = 0x505, MostErrors = 16;

    private static readonly delegate* unmanaged<int> Ask = Find();

    /// <summary>Since the last question.</summary>
    public static bool MemoryRanOut
    {
        get
        {
            var ranOut = false;
            for (var i = 0; i < MostErrors && Ask != null && Ask() is not NoError and var error; i++) ranOut |= error == OutOfMemory;
            return ranOut;
        }
    }

    private static delegate* unmanaged<int> Find()
    {
        var library = OperatingSystem.IsWindows() ? "opengl32.dll" : OperatingSystem.IsMacOS() ? "/System/Library/Frameworks/OpenGL.framework/OpenGL" : "libGL.so.1";
        return (delegate* unmanaged<int>)(NativeLibrary.TryLoad(library, out var loaded) && NativeLibrary.TryGetExport(loaded, "glGetError", out var found) ? found : 0);
    }
}
