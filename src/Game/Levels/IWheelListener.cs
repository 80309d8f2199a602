using Korvalo.Engine.Physics;

namespace Korvalo.Game.Levels;

/// <summary>For solid sensors that wheels roll over. The physics sees no touch there, since it is the suspension's rays that carry a bike.</summary>
public interface IWheelListener
{
    /// <param name="own">The collider that the wheel now stands on.</param>
    /// <param name="wheel">The wheel's own.</param>
    void OnWheelCame(Collider own, Collider wheel)
    {
    }

    /// <summary>Each further step in which it stands there.</summary>
    void OnWheelStayed(Collider own, Collider wheel)
    {
    }

    void OnWheelLeft(Collider own, Collider wheel)
    {
    }
}
