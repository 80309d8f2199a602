using System.Numerics;

namespace Korvalo.Game.Cameras;

/// <summary>Something that bikes ride round within, upright.</summary>
public interface ILoop
{
    Vector3 Middle { get; }

    /// <summary>Metres.</summary>
    float Radius { get; }
}
