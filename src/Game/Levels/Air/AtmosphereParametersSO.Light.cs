using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Game.Levels.Air;

public sealed partial class AtmosphereParametersSO
{
    /// <summary>The sun, or the moon.</summary>
    public sealed class Light
    {
        public Colour Color = Colour.White;
        public float Intensity = 1f;

        /// <summary>How much of its light a shadow takes, 0 to 1.</summary>
        public float ShadowStrength = 0.75f;

        /// <summary>In degrees about x, y and z. Without any it shines along the track.</summary>
        public Vector3 LightRotation = new(110f, 90f, 0f);
    }
}
