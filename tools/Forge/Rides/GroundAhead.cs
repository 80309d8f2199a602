using System.Numerics;
using Korvalo.Engine.Physics;
using Korvalo.Game.Bikes;
using Korvalo.Game.Shell;

namespace Korvalo.Forge.Rides;

/// <summary>
/// The ground before a bike as its rider sees it: followed like with a finger, so that loops and beams above it don't count.
/// </summary>
public sealed class GroundAhead(BikeController bike)
{
    /// <summary>Metres that are seen ahead of the bike's middle.</summary>
    public const float Reach = 14f;

    /// <summary>Metres between two heights.</summary>
    public const float Stride = 0.15f;

    private const float Behind = 1.5f;
    private const float EyeHeight = 1.6f;

    private readonly Surroundings _view = new(bike.World.Physics, Layers.WheelMask);
    private readonly float[] _heights = new float[(int)((Behind + Reach) / Stride) + 2];

    /// <summary>Call before asking, in each step.</summary>
    public void Look()
    {
        Vector3 place = bike.Position;
        _view.LookAround(place + new Vector3(0f, -Reach / 4f, 0f) + bike.LevelForward * (Reach / 4f), Reach);
        float last = place.Y;
        for (int i = 0; i < _heights.Length; i++)
        {
            Vector3 eye = place + bike.LevelForward * (i * Stride - Behind);
            eye.Y = MathF.Max(last, place.Y - 1f) + EyeHeight;
            bool isThere = _view.RayCast(eye, -Vector3.UnitY, 2f * Reach, out RayHit hit);
            _heights[i] = isThere ? hit.Point.Y : float.NegativeInfinity;
            if (isThere) last = hit.Point.Y;
        }
    }

    /// <summary>Minus infinity where there is none.</summary>
    /// <param name="ahead">Metres from the bike's middle.</param>
    public float HeightAt(float ahead) => _heights[Math.Clamp((int)MathF.Round((ahead + Behind) / Stride), 0, _heights.Length - 1)];
}
