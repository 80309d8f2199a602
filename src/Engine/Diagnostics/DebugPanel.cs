using Korvalo.Engine.Maths;

namespace Korvalo.Engine.Diagnostics;

/// <summary>A panel of the developers' overlay. Its content is drawn in each frame in which it is open, with calls of ImGui.</summary>
public sealed class DebugPanel(string name, Action draw)
{
    public string Name { get; } = name;

    public bool IsOpen { get; set; }

    /// <summary>Where it opens first, from the upper left corner of the screen; one without a size finds a place by itself.</summary>
    public Rectangle Area { get; init; }

    internal Action Draw { get; } = draw;
}
