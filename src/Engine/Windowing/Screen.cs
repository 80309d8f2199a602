using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Maths;

namespace Korvalo.Engine.Windowing;

/// <summary>What a world is shown on, in pixels. Without a window it has the size that a test or tool gives it.</summary>
public sealed class Screen
{
    /// <summary>Raised in the frame in which any of its measures changes, before anything else of that frame.</summary>
    public event Action? Changed;

    public int Width { get; private set; } = 1280;

    public int Height { get; private set; } = 720;

    /// <summary>How much larger than 1:1 the system wants things drawn, so that they can be read.</summary>
    public float Scale { get; private set; } = 1f;

    /// <summary>The part that no notch or rounded corner covers, from the lower left corner.</summary>
    public Rectangle SafeArea { get; private set; } = new(0f, 0f, 1280f, 720f);

    public void Set(int width, int height) => Set(width, height, new Rectangle(0f, 0f, width, height));

    public void Set(int width, int height, Rectangle safeArea, float scale = 1f)
    {
        if ((width, height, safeArea, scale) == (Width, Height, SafeArea, Scale)) return;
        (Width, Height, SafeArea, Scale) = (width, height, safeArea, scale);
        Callbacks.Raise(Changed);
    }
}
