using System.Numerics;

namespace Korvalo.Game.Scenery.Scatter;

public sealed partial class PrefabScatter
{
    /// <summary>A copy that a level keeps.</summary>
    public sealed class Placement
    {
        /// <summary>Its place in the list of templates.</summary>
        public int Template;

        /// <summary>Decides about all that it draws for itself.</summary>
        public int Seed;

        /// <summary>Within the object that strews them.</summary>
        public Vector3 Position;

        /// <summary>In degrees.</summary>
        public Vector3 Rotation;

        public Vector3 Scale = Vector3.One;
    }
}
