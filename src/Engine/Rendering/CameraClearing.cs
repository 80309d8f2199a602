namespace Korvalo.Engine.Rendering;

/// <summary>What a camera finds where it draws nothing.</summary>
public enum CameraClearing
{
    /// <summary>The sky.</summary>
    Sky,

    /// <summary>Its background colour. With opacity 0 the picture stays see-through there.</summary>
    Colour,

    /// <summary>The picture of the cameras before it, which it draws over.</summary>
    Nothing,
}
