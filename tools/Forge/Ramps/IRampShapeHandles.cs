using System.Numerics;

namespace Korvalo.Forge.Ramps;

/// <summary>
/// Points on a ramp that reshape it when they are dragged. It works on a copy of the ramp's numbers; whoever shows the handles writes
/// <see cref="GetValues"/> into the ramp. All points are places in the world.
/// </summary>
public interface IRampShapeHandles
{
    bool IsDragging { get; }

    /// <summary>-1 for none.</summary>
    int ActiveHandle { get; }

    int HandleCount { get; }

    Vector3 HandlePoint(int index);

    /// <summary>A place on the ramp's line, by the measure that <see cref="Pick"/> gives.</summary>
    Vector3 PointAlong(float along);

    /// <summary>So many points along the whole ramp.</summary>
    List<Vector3> Polyline(int count);

    /// <summary>Finds what lies below the mouse: a handle, or else the line between them.</summary>
    /// <param name="project">Leads from the world to the screen, in pixels; to none for what lies behind the camera.</param>
    /// <param name="handle">-1 for the line.</param>
    bool Pick(Func<Vector3, Vector2?> project, Vector2 mouse, out int handle, out float along);

    /// <param name="ray">From the camera through the mouse.</param>
    void Begin(int handle, float along, (Vector3 Origin, Vector3 Direction) ray);

    /// <param name="verticalOnly">Keeps the point at its place along the ramp.</param>
    /// <param name="step">Whole steps of half a metre or five degrees.</param>
    void Drag((Vector3 Origin, Vector3 Direction) ray, bool verticalOnly, bool step);

    void End();

    /// <summary>False where the shape needs it.</summary>
    bool RemoveHandle(int index);

    string Describe();

    /// <summary>The ramp's new numbers, each with the path of fields that leads to it.</summary>
    /// <param name="position">Where the ramp's object belongs now.</param>
    List<(string Path, object Value)> GetValues(out Vector3 position);
}
