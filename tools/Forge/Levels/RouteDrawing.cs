using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels.Route;
using Korvalo.Game.Scenery.Lands;

namespace Korvalo.Forge.Levels;

/// <summary>Draws the way of a level with bends, and lays along it what sections have placed straight ahead.</summary>
public static class RouteDrawing
{
    /// <summary>Metres that the way keeps from itself: both cliffs and the camera must have room.</summary>
    private const float LeastDistance = 26f;

    /// <summary>Metres of way that can't come close to each other, however much it turns.</summary>
    private const float Neighbourhood = 80f;

    private const float Step = 4f;

    /// <summary>Metres between two heights that the way is told.</summary>
    private const float HeightStep = 10f;

    /// <exception cref="InvalidDataException">It comes too close to itself.</exception>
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

        CheckRoom(draft, route);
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
        thing.Transform.LocalPosition = route.Lay(planned);
        thing.Transform.LocalRotation = Rotations.About(Vector3.UnitY, route.GetHeading(planned.Z)) * thing.Transform.LocalRotation;
    }

    private static void CheckRoom(LevelDraft draft, PiecePath route)
    {
        for (float z = draft.StartOfLand; z < draft.EndOfLand; z += Step)
        {
            Vector3 place = route.Lay(new Vector3(0f, 0f, z));
            for (float other = z + Neighbourhood; other < draft.EndOfLand; other += Step)
            {
                float distance = Vector3.Distance(place, route.Lay(new Vector3(0f, 0f, other)));
                if (distance < LeastDistance)
                    throw new InvalidDataException($"The way comes within {distance:F0} m of itself, at {z:F0} and {other:F0} m. It needs {LeastDistance:F0} m.");
            }
        }
    }
}
