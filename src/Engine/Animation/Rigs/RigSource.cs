using System.Numerics;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Animation.Rigs;

/// <summary>One of the things that a constraint follows, and how much it counts among them.</summary>
public sealed record RigSource(Transform? Transform, float Weight = 1f)
{
    /// <summary>The mean place of several, or none if nothing counts.</summary>
    internal static Vector3? PlaceOf(List<RigSource> sources)
    {
        Vector3 sum = Vector3.Zero;
        float weight = 0f;
        foreach (RigSource source in sources)
        {
            if (source.Transform is null) continue;
            sum += source.Transform.Position * source.Weight;
            weight += source.Weight;
        }

        return weight > 0f ? sum / weight : null;
    }
}
