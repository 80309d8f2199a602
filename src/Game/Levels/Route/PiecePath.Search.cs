using System.Numerics;
using System.Runtime.InteropServices;

namespace Korvalo.Game.Levels.Route;

/// <content>Finds the place on the way that belongs to a point in the world.</content>
public sealed partial class PiecePath
{
    private const float FirstSearchStep = 3f;

    private readonly Dictionary<int, PathState> _entitiesOnPath = [];
    private (PathState State, PathPosition Place)? _checkpoint;

    /// <summary>
    /// The place that belongs to a point. With an id it follows who asks from piece to piece, at most one at a time; on arcs the progress
    /// found without one is that near their start.
    /// </summary>
    public PathPosition GetPathPosition(Vector3 position, int? pathTrackingId = null)
    {
        Initialize();
        if (_pieces.Length == 0) return OwnPlace;
        return pathTrackingId is { } id ? Follow(position, id) : FindNearest(position, isClosest: false);
    }

    /// <summary>The nearest place of the whole way.</summary>
    public PathPosition GetClosestPathPosition(Vector3 position)
    {
        Initialize();
        return _pieces.Length == 0 ? OwnPlace : FindNearest(position, isClosest: true);
    }

    /// <summary>Keeps the place that belongs to a point, and how a search goes on from there.</summary>
    public PathPosition SaveCheckpointPosition(Vector3 position, int? pathTrackingId = null)
    {
        PathPosition place = GetPathPosition(position, pathTrackingId);
        PathState state = pathTrackingId is { } id ? _entitiesOnPath.GetValueOrDefault(id) : GetState(place.Percentage01);
        _checkpoint = (state, place);
        return place;
    }

    /// <summary>Lets someone's search go on from the saved checkpoint. Answers nothing where none is saved.</summary>
    public PathPosition? ResetEntityToTheLastCheckpointPosition(int pathTrackingId)
    {
        if (_checkpoint is not { } checkpoint) return null;
        Initialize();
        _entitiesOnPath[pathTrackingId] = checkpoint.State;
        return checkpoint.Place;
    }

    public void ForgetCheckpoint() => _checkpoint = null;

    /// <summary>Lets the next search for someone look everywhere.</summary>
    public void ForgetEntity(int pathTrackingId) => _entitiesOnPath.Remove(pathTrackingId);

    private PathPosition FindNearest(Vector3 position, bool isClosest)
    {
        PathPosition nearest = default;
        float smallest = float.PositiveInfinity;
        foreach (LaidPiece piece in _pieces)
        {
            PathPosition place = isClosest ? FindClosest(piece, position) : FindNear(piece, position, 0f, out _);
            float distance = Vector3.DistanceSquared(place.Position, position);
            if (distance >= smallest) continue;
            smallest = distance;
            nearest = place;
        }

        return nearest;
    }

    private PathPosition FindClosest(LaidPiece piece, Vector3 position)
    {
        Vector3 point = piece.GetClosestPoint(position, out float t);
        return GetPlace(piece, point, t, GetProgress(piece, t));
    }

    /// <summary>The place on a piece for someone who was at another one of it a moment ago.</summary>
    private PathPosition FindNear(LaidPiece piece, Vector3 position, float previousT, out float t)
    {
        Vector3 point = piece.GetClosestPoint(position, previousT, out t);
        return GetPlace(piece, point, t, GetProgress(piece, t));
    }

    private PathPosition Follow(Vector3 position, int id)
    {
        ref PathState state = ref CollectionsMarshal.GetValueRefOrAddDefault(_entitiesOnPath, id, out bool isKnown);
        if (!isKnown || state.PreviousPathIndex >= _pieces.Length) state = Sample(position);

        LaidPiece piece = _pieces[state.PreviousPathIndex];
        if (!piece.Holds(position, state.PreviousPiecePosition))
        {
            bool isAhead = piece.IsAheadOf(position);
            if (isAhead && state.PreviousPathIndex == 0) return ExtendBeforeStart(position);
            if (!isAhead && state.PreviousPathIndex == _pieces.Length - 1) return ExtendBeyondEnd(position);
            state = isAhead ? new PathState(state.PreviousPathIndex - 1, 1f) : new PathState(state.PreviousPathIndex + 1, 0f);
            piece = _pieces[state.PreviousPathIndex];
        }

        PathPosition place = FindNear(piece, position, state.PreviousPiecePosition, out float t);
        state = state with { PreviousPiecePosition = t };
        return place;
    }

    /// <summary>Looks along the whole way for someone who was not on it yet.</summary>
    private PathState Sample(Vector3 position)
    {
        PathState nearest = default;
        float smallest = float.PositiveInfinity;
        for (int i = 0; i < _pieces.Length; i++)
        {
            LaidPiece piece = _pieces[i];
            for (float at = 0f; at == 0f || at < MathF.Ceiling(piece.Length); at += FirstSearchStep)
            {
                float t = piece.Length > 0f ? Math.Clamp(at / piece.Length, 0f, 1f) : 0f;
                PathPosition place = GetPlace(piece, t, GetProgress(piece, t));
                float distance = Vector3.DistanceSquared(place.Position, position);
                if (distance >= smallest) continue;
                smallest = distance;
                nearest = new PathState(i, t);
            }
        }

        return nearest;
    }

    private PathPosition ExtendBeforeStart(Vector3 position)
    {
        LaidPiece first = _pieces[0];
        float ahead = Vector3.Dot(position - first.Start, first.StartDirection);
        return new PathPosition(first.Start + ahead * first.StartDirection, PathPosition.GetAngle(first.StartDirection), ahead / _length);
    }

    /// <summary>Beyond the end everybody goes on in the plane of its direction.</summary>
    private PathPosition ExtendBeyondEnd(Vector3 position)
    {
        LaidPiece last = _pieces[^1];
        Vector3 side = Vector3.Cross(Vector3.UnitY, last.EndDirection);
        Vector3 onWay = position - side * Vector3.Dot(side, position - last.End);
        return new PathPosition(onWay, PathPosition.GetAngle(last.EndDirection), 1f);
    }

    private PathState GetState(float progress)
    {
        if (FindPiece(progress) is not { } piece) return default;
        float share = piece.End01 - piece.Start01;
        float t = progress == piece.End01 ? 1f : share > 0f ? Math.Clamp((progress - piece.Start01) / share, 0f, 1f) : 0f;
        return new PathState(Array.IndexOf(_pieces, piece), t);
    }

    private static float GetProgress(LaidPiece piece, float t) =>
        Math.Clamp(piece.Start01 + (piece.End01 - piece.Start01) * t, 0f, 1f);
}
