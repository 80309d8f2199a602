using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Levels.Route.Legacy;

/// <summary>
/// Bends the route of its level along an arc. Its first child marks where the arc starts; if it has more, the last one marks where the
/// route goes on behind it.
/// </summary>
public sealed class Curve : Component
{
    private const float PointsPerMetreDegree = 0.4f;
    private const int MostPoints = 1000;

    /// <summary>Metres.</summary>
    public float CurveRadius = 30f;

    /// <summary>Degrees: positive to the left, negative to the right.</summary>
    public float CurveAngle = 45f;

    /// <summary>Metres along the arc.</summary>
    public float Length { get; private set; }

    public Vector3 StartPosition { get; private set; }

    /// <summary>Where the route goes on.</summary>
    public Vector3 EndPosition { get; private set; }

    public Vector3 StartDirection { get; private set; }

    public Vector3 EndDirection { get; private set; }

    public Vector3[] PathPoints { get; private set; } = [];

    public bool IsCreated { get; private set; }

    /// <summary>Draws the arc. During the game that is only done for those who insist.</summary>
    public void CreatePathPoints(bool forceCreate = false)
    {
        if (World.IsPlaying && !forceCreate) return;
        IsCreated = true;

        StartPosition = Object.Children.Count > 0 ? Object.Children[0].Transform.Position : Transform.Position;
        StartDirection = ((StartPosition - GetPreviousPathPoint()) with { Y = 0f }).ToDirection();
        DrawArc();

        if (Object.Children.Count > 1)
        {
            EndPosition = Object.Children[^1].Transform.Position;
            StartDirection = (PathPoints[1] - PathPoints[0]).ToDirection();
        }
        else
        {
            EndPosition = PathPoints[^1];
        }

        EndDirection = (PathPoints[^1] - PathPoints[^2]).ToDirection();
    }

    /// <summary>The points lie evenly, the last one a step before the arc's end.</summary>
    private void DrawArc()
    {
        int count = Math.Clamp((int)(CurveRadius * PointsPerMetreDegree * MathF.Abs(CurveAngle)), 2, MostPoints);
        Vector3 centre = StartPosition + StartDirection.TurnAboutUp(CurveAngle >= 0f ? -90f : 90f) * CurveRadius;
        PathPoints = new Vector3[count];
        Length = 0f;
        for (int i = 0; i < count; i++)
        {
            PathPoints[i] = Helpers.GetCirclePathPosition(StartPosition, centre, -CurveAngle * i / count);
            if (i > 0) Length += Vector3.Distance(PathPoints[i - 1], PathPoints[i]);
        }
    }

    /// <summary>Where the route comes from: the end of the curve before this one, or the start spot.</summary>
    private Vector3 GetPreviousPathPoint()
    {
        StartSpot? start = World.Scenes.Get<StartSpot>();
        List<Curve> curves = start?.Object.GetInParents<LevelMetaData>()?.Object.GetAllInChildren<Curve>(includeInactive: true) ?? [];
        int index = curves.IndexOf(this);
        if (index <= 0) return start?.Transform.Position ?? Transform.Position;

        curves[index - 1].CreatePathPoints(forceCreate: true);
        return curves[index - 1].EndPosition;
    }
}
