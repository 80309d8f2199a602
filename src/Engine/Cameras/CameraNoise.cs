using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Engine.Cameras;

/// <summary>Shakes a camera for as long as it is turned up.</summary>
public sealed class CameraNoise
{
    /// <summary>How much it shakes: 0 is still, 10 a heavy blow.</summary>
    public float Gain;

    /// <summary>Shakes in a second.</summary>
    public float Frequency = 9f;

    /// <summary>Degrees that each unit of gain turns the camera at most.</summary>
    public float Turn = 0.15f;

    /// <summary>Metres that each unit of gain moves it at most.</summary>
    public float Reach = 0.01f;

    private float _time;

    /// <summary>Where it throws the camera, in the camera's own axes.</summary>
    internal (Vector3 Offset, Quaternion Turn) Shake(float seconds)
    {
        _time = Gain == 0f ? 0f : _time + seconds * Frequency;
        if (Gain == 0f) return (Vector3.Zero, Quaternion.Identity);
        return (Draw(0.5f) * (Gain * Reach), Rotations.FromEuler(Draw(10.5f) * (Gain * Turn)));
    }

    private Vector3 Draw(float row) => new(Draw(row, 0f), Draw(row, 1f), Draw(row, 2f));

    private float Draw(float row, float axis) => Noise.Perlin(_time, row + axis * 3f) * 2f - 1f;
}
