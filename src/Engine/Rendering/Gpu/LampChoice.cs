using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Engine.Rendering.Gpu;

/// <summary>Picks the lamps that matter most near a place. One that is about to be left out has faded before.</summary>
internal sealed class LampChoice
{
    /// <summary>In metres before the eye: there the game happens.</summary>
    public const float FocusDistance = 11f;

    /// <summary>In metres: over this way a lamp fades in when it becomes one of the chosen.</summary>
    private const float FadeDistance = 4f;

    private readonly List<(float Distance, Lamp Lamp)> _sorted = [];

    public void Write(IReadOnlyList<Lamp> lamps, Vector3 focus, ref FrameBlock block)
    {
        _sorted.Clear();
        for (int i = 0; i < lamps.Count; i++)
        {
            Lamp lamp = lamps[i];
            if (lamp.Intensity > 0f) _sorted.Add((Vector3.Distance(lamp.Transform.Position, focus) - lamp.Reach, lamp));
        }

        _sorted.Sort(static (a, b) => a.Distance.CompareTo(b.Distance));
        float edge = _sorted.Count > FrameBlock.MostLamps ? _sorted[FrameBlock.MostLamps].Distance : float.PositiveInfinity;
        int count = Math.Min(_sorted.Count, FrameBlock.MostLamps);
        for (int i = 0; i < count; i++) Write(_sorted[i].Lamp, MathF.Min(1f, (edge - _sorted[i].Distance) / FadeDistance), i, ref block);

        // Some shaders go through all places, whether a lamp has them or not.
        for (int i = count; i < FrameBlock.MostLamps; i++) block.LampLights[i] = Vector4.Zero;
        block.LampCount = new Vector4(count, 0f, 0f, 0f);
    }

    private static void Write(Lamp lamp, float strength, int place, ref FrameBlock block)
    {
        bool shinesAround = lamp.Angle >= 180f;
        float edge = shinesAround ? -3f : MathF.Cos(lamp.Angle * Rotations.ToRadians);
        float full = shinesAround ? -2f : MathF.Cos(lamp.Angle * 0.55f * Rotations.ToRadians);
        block.LampPlaces[place] = new Vector4(lamp.Transform.Position, 1f / MathF.Max(1e-4f, lamp.Reach * lamp.Reach));
        block.LampWays[place] = new Vector4(-lamp.Transform.Forward, edge);
        block.LampLights[place] = (lamp.Colour.ToLinear() * (lamp.Intensity * strength)) with { W = 1f / MathF.Max(1e-4f, full - edge) };
    }
}
