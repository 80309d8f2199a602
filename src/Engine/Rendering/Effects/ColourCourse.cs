using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Engine.Rendering.Effects;

/// <summary>A gradient as amounts of light, in steps that are quick to read.</summary>
internal sealed class ColourCourse
{
    private const int Steps = 32;

    private readonly Vector4[] _colours = new Vector4[Steps + 2];
    private Gradient? _source;

    /// <summary>Takes up a gradient; the same one again costs nothing.</summary>
    public void Follow(Gradient gradient)
    {
        if (_source == gradient) return;
        _source = gradient;
        for (int i = 0; i < _colours.Length; i++) _colours[i] = gradient.At((float)i / Steps).ToLinear();
    }

    /// <param name="place">From 0 to 1.</param>
    public Vector4 At(float place)
    {
        float step = Math.Clamp(place, 0f, 1f) * Steps;
        int below = (int)step;
        return Vector4.Lerp(_colours[below], _colours[below + 1], step - below);
    }
}
