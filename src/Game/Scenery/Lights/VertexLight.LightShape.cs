namespace Korvalo.Game.Scenery.Lights;

public sealed partial class VertexLight
{
    public enum LightShape
    {
        Sphere = 0,

        /// <summary>Lights only what lies on the side that its up axis points to.</summary>
        Hemisphere = 1,
    }
}
