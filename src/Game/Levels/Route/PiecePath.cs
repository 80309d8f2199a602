using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Levels.Route;

/// <summary>
/// A way of straight lines and arcs, laid one after the other from its object's place along its forward direction. It runs level, and a
/// height profile can let it rise and fall. It is the level's route or a way for builders.
/// </summary>
public sealed partial class PiecePath : Component, IPath, IStorageHooks, ISteady
{
    private const float SmallestLength = 0.0001f;

    /// <summary>This is the level's route.</summary>
    public bool UseAsPlayerPath;

    public List<PathPiece> PathPieces = [];

    public bool UseHeightProfile;

    public HeightData heightData = new();

    /// <summary>Start spot and goal are put at the ends of the whole way, not of the two pieces named below.</summary>
    public bool UseWholePath = true;

    public int FirstPieceForLevelPath;

    public int LastPieceForLevelPath;

    private LaidPiece[] _pieces = [];
    private float _length;

    /// <summary>The pieces are laid out as they now are.</summary>
    public bool IsInitialized { get; private set; }

    public float Length
    {
        get
        {
            Initialize();
            return _length;
        }
    }

    public Vector3 Position => Transform.Position;

    public Quaternion Rotation => Transform.Rotation;

    public Vector3 StartPosition => GetPathPosition(0f).Position;

    public Vector3 EndPosition => GetPathPosition(1f).Position;

    public Vector3 StartDirection => GetPiece(0)?.StartDirection ?? Transform.Forward;

    public Vector3 EndDirection => GetPiece(_pieces.Length - 1)?.EndDirection ?? Transform.Forward;

    /// <summary>Lays out the pieces, unless that is done.</summary>
    public void Initialize()
    {
        if (IsInitialized) return;
        _length = 0f;
        foreach (PathPiece piece in PathPieces) _length += piece.GetPieceLength();
        _length = MathF.Max(_length, SmallestLength);

        _pieces = LaidPiece.Chain(PathPieces, _length, Transform.Position, GetFlatForward());
        EnsureValidHeightPoints();
        _entitiesOnPath.Clear();
        IsInitialized = true;
    }

    /// <summary>The place at a progress from 0 to 1.</summary>
    public PathPosition GetPathPosition(float position01)
    {
        if (FindPiece(position01) is not { } piece) return OwnPlace;
        float progress = Math.Clamp(position01, 0f, 1f);
        float share = MathF.Max(piece.End01 - piece.Start01, 0.000001f);
        return GetPlace(piece, Math.Clamp((progress - piece.Start01) / share, 0f, 1f), progress);
    }

    /// <summary>Metres; 0 on a straight piece.</summary>
    public float GetPathRadius(float position01) => FindPiece(position01)?.Radius ?? 0f;

    /// <summary>How far the piece there turns in all, in degrees, positive to the right; 0 on a straight one.</summary>
    public float GetPathAngle(float position01) => FindPiece(position01)?.Angle ?? 0f;

    /// <summary>The progress at which a piece begins.</summary>
    public float GetPieceStart01(int pieceIndex) => GetPiece(pieceIndex)?.Start01 ?? 0f;

    /// <summary>The progress at which a piece ends.</summary>
    public float GetPieceEnd01(int pieceIndex) => GetPiece(pieceIndex)?.End01 ?? 0f;

    protected override void OnWake() => Initialize();

    /// <summary>Where there are no pieces, it is nothing but its own place.</summary>
    private PathPosition OwnPlace => new(Transform.Position, PathPosition.GetAngle(Transform.Forward), 0f);

    private Vector3 GetFlatForward()
    {
        Vector3 forward = Transform.Forward with { Y = 0f };
        return forward.LengthSquared() > 1e-6f ? Vector3.Normalize(forward) : Vector3.UnitZ;
    }

    private LaidPiece? GetPiece(int index)
    {
        Initialize();
        return (uint)index < _pieces.Length ? _pieces[index] : null;
    }

    private LaidPiece? FindPiece(float position01)
    {
        Initialize();
        foreach (LaidPiece piece in _pieces)
        {
            if (position01 <= piece.End01) return piece;
        }

        return GetPiece(_pieces.Length - 1);
    }

    private PathPosition GetPlace(LaidPiece piece, float t, float progress) => GetPlace(piece, piece.GetPoint(t), t, progress);

    private PathPosition GetPlace(LaidPiece piece, Vector3 point, float t, float progress)
    {
        point.Y = piece.Start.Y + EvaluateHeight(progress);
        return new PathPosition(point, PathPosition.GetAngle(piece.GetDirection(t)), progress);
    }

    /// <summary>A point that the height profile runs through.</summary>
    public sealed class HeightControlPoint
    {
        /// <summary>Progress from 0 to 1.</summary>
        public float Position01;

        /// <summary>Metres above the way's own height.</summary>
        public float Y;
    }

    /// <summary>How the way rises and falls above its own height.</summary>
    public sealed class HeightData
    {
        /// <summary>Metres between the points that <see cref="RebuildHeightPoints"/> makes.</summary>
        public float HeightPointSpacing = 10f;

        public List<HeightControlPoint> HeightPoints = [];
    }

    /// <summary>Where somebody was found last.</summary>
    /// <param name="PreviousPathIndex">The piece.</param>
    /// <param name="PreviousPiecePosition">Where on it, from 0 to 1.</param>
    private readonly record struct PathState(int PreviousPathIndex, float PreviousPiecePosition);
}
