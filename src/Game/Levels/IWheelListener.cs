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

    /// <summary>The wheel of a ghost stands there in this step, which must change nothing.</summary>
    /// <returns>Metres that this ground is higher now than it was under the ghost's own ride.</returns>
    float GetRiseUnderGhost(Collider own, Collider wheel) => 0f;
}
