using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels.Route;
using Korvalo.Game.Levels.Zones;
using Korvalo.Game.Scenery.Lands;

namespace Korvalo.Forge.Levels;

/// <summary>Draws the way of a level with bends, and lays along it what sections have placed straight ahead.</summary>
public static class RouteDrawing
{
    /// <summary>Metres between two heights that the way is told.</summary>
    private const float HeightStep = 10f;

    public static PiecePath Draw(LevelDraft draft, IEnumerable<Turn> turns)
    {
        var route = new PiecePath { UseAsPlayerPath = true, UseHeightProfile = true };
        _ = new SceneObject("Route") { Components = { route } };
        float at = 0f;
        foreach (Turn turn in turns)
        {
            GoTo(turn.From);
            var arc = new PathPiece { Type = PathPiece.PieceType.Circle, Radius = turn.Radius, Angle = turn.Angle };
            route.PathPieces.Add(arc);
            at += arc.GetPieceLength();
        }

        GoTo(draft.GoalZ);
        float height = 0f;
        int steps = (int)MathF.Ceiling(draft.GoalZ / HeightStep);
        for (int i = 0; i <= steps; i++)
        {
            height = draft.HeightAt(draft.GoalZ * i / steps) ?? height;
            route.heightData.HeightPoints.Add(new PiecePath.HeightControlPoint { Position01 = (float)i / steps, Y = MathF.Round(height, 1) });
        }

        return route;

        void GoTo(float z)
        {
            if (z - at > 0.01f) route.PathPieces.Add(new PathPiece { Length = z - at });
            at = z;
        }
    }

    /// <summary>Moves a thing from where it stands beside a straight way to where that leads. Ground and land know the way themselves.</summary>
    public static void Lay(SceneObject thing, PiecePath? route)
    {
        if (route is null || thing.Get<TrackLand>() is not null || thing.Get<LandView>() is not null || thing.Get<PiecePath>() is not null) return;
        Vector3 planned = thing.Transform.LocalPosition;
        Quaternion rotation = thing.Transform.LocalRotation;
        thing.Transform.LocalPosition = route.Lay(planned);
        Quaternion turn = Rotations.About(Vector3.UnitY, route.GetHeading(planned.Z));
        thing.Transform.LocalRotation = turn * rotation;

        // Wind knows its direction by the world's axes.
        if (thing.Get<AddForceZone>() is { } wind) wind.ForceDirection = Vector3.Transform(wind.ForceDirection, turn);
        if (thing.Get<SplineContainer>()?.Spline is { } line) Bend(line);

        // Lines can be longer than the straight stretch that their object stands on.
        void Bend(Spline line)
        {
            const float play = 0.5f;
            Vector3[] places = [.. line.Knots.Select(knot => thing.Transform.ToLocalPoint(route.Lay(planned + Vector3.Transform(knot.Position, rotation))))];
            if (!places.Where((place, i) => Vector3.Distance(place, line[i].Position) > play).Any()) return;
            for (int i = 0; i < places.Length; i++) line[i] = line[i] with { Position = places[i] };
        }
    }
}
