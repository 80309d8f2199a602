/*
 * Turns the colliders of an opened level into coloured lines seen from the side, with the way
 * along the route as x and the height as y. Every point goes through the level's Straighten first,
 * so that bends of the route don't distort the picture. Boxes become outlines, meshes the segments
 * where their triangles cross the plane X = 0.
 */
using System.Numerics;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;
using Korvalo.Forge.Rides;
using Korvalo.Game.Shell;

namespace Korvalo.Forge.Levels;

/// <summary>Draws what bikes meet in a level: everything solid in their plane, checkpoints, the goal, and what kills.</summary>
public static class LevelSideView
{
    /// <summary>
    /// The first corner comes again at the end to close the outline.
    /// </summary>
    private static readonly Vector2[] Corners = [new(-0.5f, -0.5f), new(-0.5f, 0.5f), new(0.5f, 0.5f), new(0.5f, -0.5f), new(-0.5f, -0.5f)];

    public static IReadOnlyList<SceneryLine> Draw(RiddenLevel level)
    {
        var lines = new List<SceneryLine>();
        foreach (Collider collider in level.World.Scenes.GetAll<Collider>())
        {
            if (collider.Object.Layer == Layers.Bike || ChooseColour(collider) is not { } colour) continue;
            if (collider is BoxCollider box) lines.Add(new SceneryLine([.. Corners.Select(corner => Place(level, box, corner))], colour));
            else if (collider is MeshCollider { Mesh: { } mesh }) Cut(lines, mesh, corner => level.Straighten(collider.Transform.ToWorldPoint(corner)), colour);
        }

        return lines;
    }

    /// <summary>
    /// Solid comes first, so a deadly collider that isn't a trigger is drawn as ground. Triggers
    /// with other tags give null and are left out.
    /// </summary>
    private static string? ChooseColour(Collider collider) => collider switch
    {
        { IsTrigger: false } => SceneryLine.Ground,
        { Object.Tag: Tags.KillZone or Tags.Deadly } => SceneryLine.Danger,
        { Object.Tag: Tags.Checkpoint or Tags.Goal } => SceneryLine.Mark,
        _ => null,
    };

    private static Vector2 Place(RiddenLevel level, BoxCollider box, Vector2 corner) =>
        ToSide(level.Straighten(box.Transform.ToWorldPoint(box.Centre + box.Size * new Vector3(0f, corner.Y, corner.X))));

    /// <summary>Where the triangles of a mesh pass through the plane of the bikes.</summary>
    private static void Cut(List<SceneryLine> lines, Mesh mesh, Func<Vector3, Vector3> place, string colour)
    {
        Vector3[] corners = [.. mesh.Vertices.Select(place)];
        Span<Vector3> triangle = stackalloc Vector3[3];
        for (int i = 0; i + 2 < mesh.Triangles.Count; i += 3)
        {
            for (int k = 0; k < 3; k++) triangle[k] = corners[mesh.Triangles[i + k]];
            var cut = new List<Vector2>(2);
            for (int k = 0; k < 3; k++)
            {
                (Vector3 from, Vector3 to) = (triangle[k], triangle[(k + 1) % 3]);
                // Zero counts as the positive side, so a triangle has either no crossing edge or
                // two. The signs differ here, so the divisor can't be zero: from X = -1 to X = 3
                // the cut lies at -1 / -4 = 0.25 of the edge.
                if (from.X < 0f != to.X < 0f) cut.Add(ToSide(Vector3.Lerp(from, to, from.X / (from.X - to.X))));
            }

            if (cut.Count == 2) lines.Add(new SceneryLine(cut, colour));
        }
    }

    private static Vector2 ToSide(Vector3 point) => new(point.Z, point.Y);
}
