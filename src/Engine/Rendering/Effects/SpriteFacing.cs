namespace Korvalo.Engine.Rendering.Effects;

/// <summary>Which way a picture in the world looks.</summary>
public enum SpriteFacing
{
    /// <summary>As its object is turned. It is seen from behind, too.</summary>
    Fixed,

    /// <summary>Towards the camera, but upright, as trees stand.</summary>
    Upright,

    /// <summary>Towards the camera.</summary>
    Camera,
}
