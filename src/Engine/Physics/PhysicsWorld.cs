namespace Korvalo.Engine.Physics;

/// <summary>The physics of a world: fixed steps of 0.02 s, the same result every time.</summary>
public sealed class PhysicsWorld : IDisposable
{
    /// <summary>Moves everything on by one step, then tells who touched whom.</summary>
    public void Step()
    {
    }

    /// <summary>Places moving things for drawing, between their last two steps (0 is the older one).</summary>
    public void ShowBetweenSteps(float fraction)
    {
    }

    public void Dispose()
    {
    }
}
