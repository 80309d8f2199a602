using System.Numerics;

namespace Korvalo.Game.Terrain.Generator;

/// <summary>One row of the shell around a block with round edges.</summary>
/// <param name="Offset">Metres outwards from the flat part of the upper side.</param>
/// <param name="Distance">Metres down from the upper side, or up from the bottom.</param>
/// <param name="Normal">How far it faces outwards, and upwards.</param>
internal readonly record struct EdgeProfileStep(float Offset, float Distance, bool FromFloor, Vector2 Normal)
{
    /// <summary>From the upper side around its edge to the wall, and down around the lower edge.</summary>
    public static EdgeProfileStep[] BuildEdgeProfile(float radius, int arc)
    {
        var steps = new EdgeProfileStep[2 * (arc + 1)];
        for (int i = 0; i <= arc; i++)
        {
            (float sine, float cosine) = i == 0 ? (0f, 1f) : i == arc ? (1f, 0f) : MathF.SinCos(i * MathF.PI / (2f * arc));
            steps[i] = new EdgeProfileStep(radius * sine, radius * (1f - cosine), false, new Vector2(sine, cosine));
            steps[arc + 1 + i] = new EdgeProfileStep(radius * cosine, radius * (1f - sine), true, new Vector2(cosine, -sine));
        }

        return steps;
    }
}
