using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Game.Terrain.Generator;

/// <summary>All numbers that a flat or solid surface is built from. They must be sound: nothing here checks them again.</summary>
public sealed record SurfaceShape
{
    public bool IsDisc { get; init; }

    /// <summary>Metres across.</summary>
    public float SizeX { get; init; } = 4f;

    /// <summary>Metres along; where it follows a path, the path's length.</summary>
    public float SizeZ { get; init; } = 4f;

    /// <summary>Metres from the surface down; 0 for a flat one.</summary>
    public float SizeY { get; init; }

    /// <summary>Metres that the bottom is wider than the top.</summary>
    public float SizeXBottomDif { get; init; }

    /// <summary>Metres that the bottom is longer than the top.</summary>
    public float SizeZBottomDif { get; init; }

    /// <summary>Where x begins.</summary>
    public float PivotOffset { get; init; }

    /// <summary>What is added to x where pictures and noise count from the object's place.</summary>
    public float AnchorShift { get; init; }

    public bool IsCentred { get; init; }

    /// <summary>How many times as thick it is along its way, or from top to bottom where it follows no path; none for even.</summary>
    public Curve? SizeCurve { get; init; }

    public int SizeCurveSegments { get; init; } = 12;

    /// <summary>Degrees that the surface is tilted.</summary>
    public float SlopeAngle { get; init; }

    /// <summary>The way it rises, in degrees from x towards z.</summary>
    public float SlopeDirection { get; init; }

    /// <summary>In metres; 0 for sharp edges. At most half of the smallest side.</summary>
    public float EdgeRadius { get; init; }

    /// <summary>Steps around each edge.</summary>
    public int EdgeSegments { get; init; } = 3;

    /// <summary>What its upper side is shaped with.</summary>
    public IReadOnlyList<VolumeBody> Volumes { get; init; } = [];

    public SurfaceTiles Tiles { get; init; } = new();

    /// <summary>Rows and columns for each picture, and rings of a disc.</summary>
    public int Density { get; init; }

    public int CircleSegments { get; init; } = 32;

    public MeshGenerator.NoiseParameters Noise { get; init; } = new();

    public CornerColours Colours { get; init; } = new();

    public BoxSides Sides { get; init; } = BoxSides.All;

    /// <summary>Where rows lie along a path; none for one at each picture's edge.</summary>
    public List<float>? Stations { get; init; }

    /// <summary>It will be bent, so that it needs rows.</summary>
    public bool FollowsPath { get; init; }

    /// <summary>Metres that the surface rises for each metre across and along.</summary>
    public Vector2 Slope
    {
        get
        {
            (float sine, float cosine) = MathF.SinCos(SlopeDirection * Rotations.ToRadians);
            return new Vector2(cosine, sine) * MathF.Tan(SlopeAngle * Rotations.ToRadians);
        }
    }

    /// <summary>How many times as large the bottom is as the top, across and along.</summary>
    public Vector2 BottomScale
    {
        get
        {
            var size = new Vector2(SizeX, SizeZ);
            return Vector2.Max((size + new Vector2(SizeXBottomDif, SizeZBottomDif)) / size, Vector2.Zero);
        }
    }

    /// <summary>Round, and drawn along a path.</summary>
    public bool IsTube => IsDisc && FollowsPath;

    public bool IsSolid => SizeY > 0f;

    public bool HasNoise => Noise.IsActive;

    public bool HasNoiseOnAllSides => Noise is { IsActive: true, AffectAllSides: true };

    public bool RoundEdgesActive => EdgeRadius > 0.0001f;

    public bool VolumesActive => Volumes.Count > 0;

    /// <summary>Only cells under volumes get smaller.</summary>
    public bool UseLocalVolumeGrid => VolumesActive && !RoundEdgesActive;

    /// <summary>How low volumes may bring the upper side: a little above the bottom.</summary>
    public float VolumeFloorY => MathF.Min(0.01f, 0.05f * SizeY) - SizeY;

    /// <summary>More than four corners are needed.</summary>
    public bool NeedsGrid => FollowsPath || HasNoise || VolumesActive || RoundEdgesActive || Density > 0
        || Colours.ReceivesVertexLight || Tiles.Columns != 1 || Tiles.TextureUsageActive;

    /// <summary>How thick it is at a place, from 0 at its start to 1 at its end.</summary>
    public float SizeScaleAt(float place01) => SizeCurve?.At(place01) is { } scale && float.IsFinite(scale) ? MathF.Max(0f, scale) : 1f;
}
