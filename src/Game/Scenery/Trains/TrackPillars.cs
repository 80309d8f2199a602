using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Game.Scenery.Trains;

/// <summary>The round cross-sections of pillars and legs.</summary>
internal static class TrackPillars
{
    /// <summary>Points around a place, the last one where the first is.</summary>
    public static Vector3[] CreateRing(in TrackSample at, Vector3 middle, float width, int faces)
    {
        var ring = new Vector3[faces];
        for (int i = 0; i < faces; i++) ring[i] = middle + at.Forward.TurnAbout(at.Up, i * 360f / (faces - 1)) * (width / 2f);
        return ring;
    }
}
