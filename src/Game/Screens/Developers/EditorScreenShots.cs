using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Screens.Developers;

/// <summary>On a camera: writes what it sees into a file, without interface and, if wanted, without sky.</summary>
public sealed class EditorScreenShots : Component
{
    private const string Counter = "CurrentScreenshotNumber";

    /// <summary>What lies behind everything stays see-through.</summary>
    public bool AlphaBackground = true;

    /// <summary>How many times larger than the screen the picture is, each way.</summary>
    public int ScaleMultiplier = 1;

    private int Width => World.Application.Screen.Width * ScaleMultiplier;

    private int Height => World.Application.Screen.Height * ScaleMultiplier;

    /// <summary>Four bytes a pixel, bottom row first.</summary>
    public byte[] Screenshot()
    {
        Camera camera = Object.Get<Camera>()!;
        (CameraClearing clearing, Colour background) = (camera.Clearing, camera.Background);
        if (AlphaBackground) (camera.Clearing, camera.Background) = (CameraClearing.Colour, Colour.Clear);
        try
        {
            return camera.Photograph(Width, Height);
        }
        finally
        {
            (camera.Clearing, camera.Background) = (clearing, background);
        }
    }

    /// <returns>The file.</returns>
    public string TakeScreenShot()
    {
        int number = World.Preferences.GetInteger(Counter);
        string path = Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.DesktopDirectory), "ScreenShots", $"ScreenShot{number}.png");
        PngWriter.Write(path, Screenshot(), Width, Height);
        World.Preferences.Set(Counter, number + 1);
        return path;
    }
}
