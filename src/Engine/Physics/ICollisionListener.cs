namespace Korvalo.Engine.Physics;

/// <summary>
/// For components that want to know what their object runs into. Each pair of solid colliders is told to the objects of both and to the
/// objects of their bodies, after the physics step.
/// </summary>
public interface ICollisionListener
{
    void OnCollisionBegun(in Collision collision)
    {
    }

    /// <summary>Each further step in which the pair still touches and is awake.</summary>
    void OnCollisionStayed(in Collision collision)
    {
    }

    void OnCollisionEnded(in Collision collision)
    {
    }
}
