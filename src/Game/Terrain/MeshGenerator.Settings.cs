using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Game.Terrain.Presets;

namespace Korvalo.Game.Terrain;

/// <summary>Its numbers, as levels store them.</summary>
public sealed partial class MeshGenerator
{
    public GeneratorType generatorType = GeneratorType.Box;

    /// <summary>Where the surface was taken from. What counts is <see cref="customData"/>.</summary>
    public MeshGeneratorPresets.Type preset = MeshGeneratorPresets.Type.Custom;

    public MeshGeneratorPresets.PresetData customData = new();

    /// <summary>Metres across.</summary>
    public float SizeX = 4f;

    /// <summary>Metres along. A path sets its own length, unless a stretch of it is chosen by distance.</summary>
    public float SizeZ = 4f;

    /// <summary>Metres from the surface down; 0 for a flat one.</summary>
    public float SizeY;

    /// <summary>Metres that the bottom is wider than the top.</summary>
    public float SizeXBottomDif;

    /// <summary>Metres that the bottom is longer than the top.</summary>
    public float SizeZBottomDif;

    public BoxPivot boxPivot = BoxPivot.CornerLowerLeft;

    /// <summary>Lies along the spline of its own object.</summary>
    public bool followSpline;

    /// <summary>Lies along the level's route, whatever splines there are.</summary>
    public bool followLevelPath;

    /// <summary>Goes up and down with the route; otherwise it stays at its object's height.</summary>
    public bool followLevelPathY;

    public LevelPathMode levelPathMode = LevelPathMode.FollowByPercent;

    /// <summary>From and to in percent of the route.</summary>
    public Vector2 levelPathRange = new(0f, 100f);

    /// <summary>Metres from the route's start to its own.</summary>
    public float levelPathDistanceFromStart;

    /// <summary>Hills along its stretch of the route, from its start at 0 to its end at 1.</summary>
    public Curve? heightAlongPath = Curve.Constant(0f);

    /// <summary>How many metres 1 is in these hills.</summary>
    public float heightScale = 10f;

    /// <summary>Metres to the right of the route.</summary>
    public float zAxisOffset;

    public bool useSizeCurve;

    /// <summary>How many times as thick it is along a path, or from top to bottom without one.</summary>
    public Curve? sizeCurve = Curve.Constant(1f);

    /// <summary>At how many places the size curve is looked up.</summary>
    public int sizeCurveSegments = 12;

    /// <summary>Degrees that the surface is tilted.</summary>
    public float slopeAngle;

    /// <summary>The way it rises, in degrees from x towards z.</summary>
    public float slopeDirection;

    /// <summary>For solid boxes.</summary>
    public bool roundEdges;

    /// <summary>In metres; half of the smallest side is the most that there is room for.</summary>
    public float edgeRadius = 0.5f;

    /// <summary>Steps around each edge, up to 16.</summary>
    public int edgeSegments = 3;

    /// <summary>Balls and rods that lift hills out of a surface or leave pits in it, for boxes and for discs.</summary>
    public List<SurfaceVolume?> volumes = [];

    /// <summary>Which of the surfaces that lie side by side in the picture is shown.</summary>
    public int atlasIndex;

    /// <summary>Degrees that the picture is turned clockwise.</summary>
    public float rotateUV;

    public bool generateCollider = true;

    /// <summary>Metres of solid ground under a flat surface.</summary>
    public float colliderThickness = 0.5f;

    /// <summary>
    /// Feels like a level box, or like a body without hollows, where it is no path. To be switched off for slopes and bumps that are
    /// ridden on.
    /// </summary>
    public bool simplifiedCollider = true;

    /// <summary>Lamps throw their light on it.</summary>
    public bool receivesVertexLight;

    /// <summary>Above 1 the surface has that many rows and columns for each picture, and bends in finer steps.</summary>
    public int triangleDensityModifier;

    /// <summary>Rows lie closer where a path turns.</summary>
    public bool useSmartTriDensity = true;

    /// <summary>Corners around a disc.</summary>
    public int circleSegments = 32;

    public NoiseParameters noiseParams = new();

    /// <summary>Darkens the surface in spots.</summary>
    public bool useVertexColorNoise;

    /// <summary>Metres from spot to spot.</summary>
    public float vertexColorNoiseSize = 4f;

    /// <summary>How dark spots are, from 0 to 1.</summary>
    public float vertexColorNoiseAmount = 1f;

    /// <summary>How little of the surface they cover, from 0 to 1.</summary>
    public float vertexColorNoiseBalance = 0.95f;

    public float vertexColorNoiseSeed;

    public bool Top = true;
    public bool Bottom = true;

    /// <summary>Faces +z.</summary>
    public bool WallNorth = true;

    /// <summary>Faces -z.</summary>
    public bool WallSouth = true;

    /// <summary>Faces +x.</summary>
    public bool WallEast = true;

    /// <summary>Faces -x.</summary>
    public bool WallWest = true;

    /// <summary>How many meshes it is drawn as, so that those out of view need not be drawn.</summary>
    public int SplitIntoParts = 1;
}
