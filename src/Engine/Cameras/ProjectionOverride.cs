namespace Korvalo.Engine.Cameras;

/// <summary>Whether a lens insists on its way of drawing depth. Perspective is what cameras do anyway.</summary>
public enum ProjectionOverride
{
    None = 0,
    Perspective = 1,
}
