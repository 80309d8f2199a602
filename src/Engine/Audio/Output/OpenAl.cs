/*
 * Loads the native OpenAL library once and offers its functions through the Silk.NET wrappers and
 * raw function pointers, with the numbers they take. The static fields build on one another in
 * textual order: first the library, then the wrappers that look names up in it, then the pointers,
 * found by Export or Extension. A pointer is null where its function wasn't found. Most state
 * calls work on the context that SetThreadContext has made current. DeviceChoices is raised by a
 * native callback and polled by whoever holds a device.
 */
using System.Reflection;
using System.Runtime.InteropServices;
using Silk.NET.Core.Contexts;
using Silk.NET.OpenAL;

namespace Korvalo.Engine.Audio.Output;

/// <summary>The native sound library, with those of its functions that the wrapper doesn't know.</summary>
internal static unsafe class OpenAl
{
    public const int Frequency = 0x1007;
    public const int HrtfAttribute = 0x1992;
    public const int LimiterAttribute = 0x199A;
    public const int FormatChannels = 0x1990;
    public const int FormatType = 0x1991;
    public const int StereoChannels = 0x1501;
    public const int FloatType = 0x1406;
    public const int Connected = 0x313;
    public const int DirectChannels = 0x1033;
    public const int Resampler = 0x1212;
    public const int Spatialize = 0x1214;
    public const int DirectFilter = 0x20005;
    public const int FilterKind = 0x8001;
    public const int LowPassFilter = 1;
    public const int LowPassHighGain = 2;

    private const int DefaultDeviceChanged = 0x19D6;
    private const int ResamplerCount = 0x1210;
    private const int DefaultResampler = 0x1211;
    private const int ResamplerName = 0x1213;

    /// <summary>
    /// Must stay above the fields that call Export, since static initialisers run from top to
    /// bottom. A failed load surfaces as a type initialisation error at first use, with the real
    /// cause inside.
    /// </summary>
    private static readonly nint Library = NativeLibrary.Load("openal", Assembly.GetExecutingAssembly(), null);

    /// <summary>
    /// Raised on a thread that the library picks, hence the interlocked increment and the volatile
    /// read.
    /// </summary>
    private static int deviceChoices;

    /// <summary>
    /// Both wrappers find their functions through Export, so they share the one loaded library with
    /// the pointers below.
    /// </summary>
    public static readonly AL Al = new(new LamdaNativeContext(Export));
    public static readonly ALContext Contexts = new(new LamdaNativeContext(Export));

    /// <summary>
    /// Sets the context for the calling thread alone, so the streaming thread and the game can each
    /// have it current.
    /// </summary>
    public static readonly delegate* unmanaged<Context*, byte> SetThreadContext =
        (delegate* unmanaged<Context*, byte>)Export("alcSetThreadContext");

    public static readonly delegate* unmanaged<byte*, Device*> OpenLoopback =
        (delegate* unmanaged<byte*, Device*>)Export("alcLoopbackOpenDeviceSOFT");

    public static readonly delegate* unmanaged<Device*, void*, int, void> RenderSamples =
        (delegate* unmanaged<Device*, void*, int, void>)Export("alcRenderSamplesSOFT");

    public static readonly delegate* unmanaged<Device*, void> PauseDevice =
        (delegate* unmanaged<Device*, void>)Export("alcDevicePauseSOFT");

    public static readonly delegate* unmanaged<Device*, void> ResumeDevice =
        (delegate* unmanaged<Device*, void>)Export("alcDeviceResumeSOFT");

    /// <summary>
    /// From here on a name that isn't exported is also asked of the library itself.
    /// </summary>
    public static readonly delegate* unmanaged<Device*, byte*, int*, byte> ReopenDevice =
        (delegate* unmanaged<Device*, byte*, int*, byte>)Extension("alcReopenDeviceSOFT");

    public static readonly delegate* unmanaged<void> DeferUpdates =
        (delegate* unmanaged<void>)Extension("alDeferUpdatesSOFT");

    public static readonly delegate* unmanaged<void> ProcessUpdates =
        (delegate* unmanaged<void>)Extension("alProcessUpdatesSOFT");

    public static readonly delegate* unmanaged<int, uint*, void> GenFilters =
        (delegate* unmanaged<int, uint*, void>)Extension("alGenFilters");

    public static readonly delegate* unmanaged<int, uint*, void> DeleteFilters =
        (delegate* unmanaged<int, uint*, void>)Extension("alDeleteFilters");

    public static readonly delegate* unmanaged<uint, int, int, void> SetFilterInteger =
        (delegate* unmanaged<uint, int, int, void>)Extension("alFilteri");

    public static readonly delegate* unmanaged<uint, int, float, void> SetFilterFloat =
        (delegate* unmanaged<uint, int, float, void>)Extension("alFilterf");

    private static readonly delegate* unmanaged<int, int, byte*> GetName =
        (delegate* unmanaged<int, int, byte*>)Extension("alGetStringiSOFT");

    /// <summary>Counts how often the player has chosen another device, or plugged one in that the system prefers.</summary>
    public static int DeviceChoices => Volatile.Read(ref deviceChoices);

    /// <summary>The way of the library to play sounds at another pitch that has this name, or its usual one.</summary>
    public static int FindResampler(string name)
    {
        // Without the naming function the count is 0, so the loop is skipped and the default is
        // returned. The queries need a current context.
        int count = GetName is null ? 0 : Al.GetStateProperty((StateInteger)ResamplerCount);
        for (int i = 0; i < count; i++)
        {
            // The index itself is the value that a source's resampler property takes.
            if (Marshal.PtrToStringUTF8((nint)GetName(ResamplerName, i)) == name) return i;
        }

        return Al.GetStateProperty((StateInteger)DefaultResampler);
    }

    /// <summary>Starts to count <see cref="DeviceChoices"/>, where the system tells of them.</summary>
    public static void WatchDevices()
    {
        var control = (delegate* unmanaged<int, int*, byte, byte>)Extension("alcEventControlSOFT");
        var listen = (delegate* unmanaged<nint, nint, void>)Extension("alcEventCallbackSOFT");
        // Without events the count stays at 0, and only a lost connection can then show that a
        // device has changed.
        if (control is null || listen is null) return;
        int change = DefaultDeviceChanged;
        // The callback is set before the event is switched on, so no early change goes unheard.
        listen((nint)(delegate* unmanaged<int, int, nint, int, nint, nint, void>)&HearChange, 0);
        control(1, &change, 1);
    }

    /// <summary>Keeps the sound system of Linux from writing to the console about each device that a machine lacks.</summary>
    public static void HushSystem()
    {
        if (!OperatingSystem.IsLinux() || !NativeLibrary.TryLoad("libasound.so.2", out nint system)) return;
        if (!NativeLibrary.TryGetExport(system, "snd_lib_error_set_handler", out nint setHandler)) return;
        ((delegate* unmanaged<nint, int>)setHandler)((nint)(delegate* unmanaged<void>)&Ignore);
    }

    /// <summary>
    /// Called from native code, so no exception may leave it. It only counts; the reopening happens
    /// later, in SoundOutput's regular check.
    /// </summary>
    [UnmanagedCallersOnly]
    private static void HearChange(int change, int kind, nint device, int length, nint message, nint tag) =>
        Interlocked.Increment(ref deviceChoices);

    /// <summary>
    /// Takes none of the arguments it is called with, which the C calling convention allows because
    /// the caller cleans up.
    /// </summary>
    [UnmanagedCallersOnly]
    private static void Ignore()
    {
    }

    private static nint Export(string name) => NativeLibrary.TryGetExport(Library, name, out nint address) ? address : 0;

    /// <summary>
    /// Contexts is already set when the pointer fields call this, because it is declared above
    /// them.
    /// </summary>
    private static nint Extension(string name) =>
        Export(name) is var address and not 0 ? address : (nint)Contexts.GetProcAddress(null, name);
}
