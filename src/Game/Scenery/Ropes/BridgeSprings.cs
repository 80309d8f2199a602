using Korvalo.Engine.Maths;

namespace Korvalo.Game.Scenery.Ropes;

/// <summary>How far the joints of a bridge give way under what rolls over it. Places are shares of the way, from 0 to 1, where both ends hold.</summary>
/// <param name="places">Of the joints, in their order.</param>
/// <param name="give">Metres in the middle, under two wheels.</param>
internal sealed class BridgeSprings(float[] places, float give)
{
    /// <summary>Swings in a second, times 2π.</summary>
    private const float Pace = 13f;

    /// <summary>1 would end each swing before it goes back up.</summary>
    private const float Damping = 0.45f;

    /// <summary>In metres, and metres per second.</summary>
    private const float Stillness = 0.0005f;

    private readonly float[] _targets = new float[places.Length];
    private readonly float[] _speeds = new float[places.Length];
    private readonly float[] _depths = new float[places.Length];

    /// <summary>Metres that each joint is below its place.</summary>
    public ReadOnlySpan<float> Depths => _depths;

    /// <summary>A wheel stands there in this step. The bridge hangs straight from there to both ends, as a rope does.</summary>
    public void Press(float place)
    {
        place = Numbers.Clamp01(place);
        for (int i = 1; i < places.Length - 1; i++)
            _targets[i] += 2f * give * MathF.Min(place, places[i]) * (1f - MathF.Max(place, places[i]));
    }

    /// <returns>False while all is at rest.</returns>
    public bool Step(float seconds)
    {
        bool isMoving = false;
        for (int i = 1; i < places.Length - 1; i++)
        {
            _speeds[i] += ((_targets[i] - _depths[i]) * Pace - 2f * Damping * _speeds[i]) * Pace * seconds;
            _depths[i] += _speeds[i] * seconds;
            isMoving |= MathF.Max(_targets[i], MathF.Max(MathF.Abs(_depths[i]), MathF.Abs(_speeds[i]))) > Stillness;
        }

        Array.Clear(_targets);
        return isMoving;
    }

    /// <summary>Metres that the bridge is lower at any place.</summary>
    public float DepthAt(float place)
    {
        if (place <= 0f || place >= 1f) return 0f;
        int next = Array.BinarySearch(places, place);
        if (next < 0) next = ~next;
        if (next <= 0 || next >= places.Length) return 0f;
        return float.Lerp(_depths[next - 1], _depths[next], (place - places[next - 1]) / (places[next] - places[next - 1]));
    }
}
