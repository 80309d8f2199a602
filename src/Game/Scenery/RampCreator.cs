using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Scenery;

/// <summary>Builds a ramp. One that tilts to the side can only be ridden fast.</summary>
public partial class RampCreator : Component
{
    public bool HasTilt => false;

    /// <summary>In degrees, where the level has come so far.</summary>
    public float GetTiltAngle(float progress01) => 0f;

    /// <summary>In m/s.</summary>
    public float GetRequredSpeedOnTiltedRamp(float absTiltAngle) => 0f;

    /// <summary>Makes all of the ramp solid, for those who fall off it.</summary>
    public void SetTiltRampDeathColliders()
    {
    }
}
