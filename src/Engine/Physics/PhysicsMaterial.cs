using Korvalo.Engine.Content;

namespace Korvalo.Engine.Physics;

/// <summary>How the surface of a collider feels to others. Of two that touch, the mean of both counts.</summary>
public sealed class PhysicsMaterial : DataAsset
{
    /// <summary>0 slides like ice, 1 grips like rubber.</summary>
    public float Friction = 0.6f;

    /// <summary>0 lands dead, 1 bounces back at full speed.</summary>
    public float Bounciness;
}
