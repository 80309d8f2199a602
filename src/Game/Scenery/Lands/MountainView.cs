/*
 * Builds the land behind a mountain track in steps, so that the work is spread over the mesh
 * queue. Enabling the component queues it; Build then queues one step each for valley, range and
 * clouds. The two land steps shape their whole surface first, then queue a further step for each
 * piece, which makes its mesh and, in the valley, its trees. The ground and clouds become children
 * of this object and share one material.
 */
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Models;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Scenery.Lands;

/// <summary>What one sees behind a track in the mountains: a wooded valley, a snowy range, and clouds.</summary>
public sealed class MountainView : Component, IDeferredMeshBuilder
{
    /// <summary>In metres: how far the range and the valley go on beyond both ends of the track.</summary>
    private const float RangeMargin = 200f;

    private const float ValleyMargin = 90f;

    /// <summary>In metres: the length of a piece that is built and drawn as one.</summary>
    private const float PieceLength = 60f;

    /// <summary>
    /// Counts attempts, not trees: those that fall in a clearing are dropped.
    /// </summary>
    private const float TreesPerMetre = 1.6f;
    /// <summary>In metres behind the track: so far the edge of the wood reaches.</summary>
    private const float EdgeDepth = 30f;

    private const float PeakDistance = 52f;
    private const float CloudDistance = 95f;

    /// <summary>Where the track begins and ends, in metres along z.</summary>
    public float From;

    public float To = 300f;

    public ColourScheme Colours = new();

    /// <summary>What the wood is made of. It stands far away, so it should be simple.</summary>
    public Template? Tree;

    /// <summary>The same with all its details, for the edge of the wood.</summary>
    public Template? NearTree;

    public int Seed = 3;

    private readonly Material _paint = new() { Name = "land" };

    public MeshBuildPhase Phase => MeshBuildPhase.Generate;

    public bool IsBuilt { get; private set; }

    public void Build()
    {
        MeshBuildQueue.Enqueue(new BuildStep<LandShape>(this, ShapeValley, BuildValley));
        MeshBuildQueue.Enqueue(new BuildStep<LandShape>(this, ShapeRange, BuildRange));
        MeshBuildQueue.Enqueue(new BuildStep<Mesh[]>(this, ShapeClouds, AddClouds));
        // Set once the steps are queued, before any piece exists; it keeps OnEnabled from queueing
        // the land twice.
        IsBuilt = true;
    }

    protected override void OnEnabled()
    {
        if (!IsBuilt) MeshBuildQueue.Enqueue(this);
    }

    protected override void OnDisabled() => MeshBuildQueue.Cancel(this);

    /// <summary>
    /// Beyond 40 m from the track the ground climbs 0.12 m per metre, 9.6 m by x = -120. PlantTrees
    /// uses the same function, so trees follow the ground.
    /// </summary>
    private float ValleyHeight(float x, float z) => -9f + 5.5f * Landforms.Wave(x, z, 34f, Seed) + MathF.Max(0f, -x - 40f) * 0.12f;

    private LandShape ShapeValley()
    {
        static string Paint(Vector3 place) => Landforms.Wave(place.X, place.Z, 15f, 8f) > 0.05f ? "field_light" : "field";
        return Landforms.Hills((-120f, -9f), (From - ValleyMargin, To + ValleyMargin), 5f, ValleyHeight, Paint);
    }

    private LandShape ShapeRange()
    {
        string Paint(Vector3 place) => place.Y > 23f + 9f * Landforms.Wave(place.X, place.Z, 13f) ? "ridge_top" : "ridge";
        // Starts at x = -118, 2 m inside the valley's far edge at -120, so that no gap opens
        // between them.
        return Landforms.Hills((-320f, -118f), (From - RangeMargin, To + RangeMargin), 7.5f, Landforms.Peaks(ChoosePeaks()), Paint);
    }

    private (float X, float Z, float Tall, float Wide)[] ChoosePeaks()
    {
        var random = new RandomSource(Seed);
        // With the default ends, 700 m / 52 m gives 13 peaks.
        var peaks = new (float, float, float, float)[(int)((To - From + 2f * RangeMargin) / PeakDistance)];
        for (int i = 0; i < peaks.Length; i++)
        {
            // Each peak stays within the middle of its own 52 m slot, so neighbours are at least
            // 0.4 of a slot, about 21 m, apart.
            float z = From - RangeMargin + (i + random.Between(0.2f, 0.8f)) * PeakDistance;
            peaks[i] = (random.Between(-260f, -190f), z, random.Between(26f, 58f), random.Between(50f, 80f));
        }

        return peaks;
    }

    /// <summary>
    /// Seeds 1 to 3 are fixed: Seed changes where clouds stand, not their shapes.
    /// </summary>
    private Mesh[] ShapeClouds() => [.. Enumerable.Range(1, 3).Select(seed => Landforms.Cloud(Colours, seed))];

    private void BuildValley(LandShape valley) => BuildPieces("valley", valley, 15f, ValleyMargin, hasTrees: true);

    private void BuildRange(LandShape range) => BuildPieces("range", range, 12f, RangeMargin, hasTrees: false);

    private void BuildPieces(string name, LandShape shape, float sharp, float margin, bool hasTrees)
    {
        float from = From - margin;
        float length = To - From + 2f * margin;
        // Rounding up keeps pieces at 60 m or less: the range's 700 m become 12 of about 58 m.
        int count = (int)MathF.Ceiling(length / PieceLength);
        for (int i = 0; i < count; i++)
        {
            // Prepare runs after the loop has moved on, and would otherwise see the last value of
            // i.
            int piece = i;
            MeshBuildQueue.Enqueue(new BuildStep<LandPiece>(this, Prepare, Show));

            LandPiece Prepare()
            {
                List<LandPlace> trees = hasTrees ? PlantTrees(from + length * piece / count, from + length * (piece + 1) / count) : [];
                return new LandPiece(shape.ToMesh(name, Colours, sharp, piece, count), trees);
            }
        }
    }

    private List<LandPlace> PlantTrees(float from, float to)
    {
        // Seeding by where the stretch starts gives each its own wood, whatever order the pieces
        // are built in.
        var random = new RandomSource(Seed + (int)from);
        var trees = new List<LandPlace>();
        for (int i = (int)(TreesPerMetre * (to - from)); i > 0 && Tree is not null; i--)
        {
            // The power crowds trees towards the track: a fraction of 0.5 gives x = -48.5 instead
            // of -56.
            float x = -16f - 80f * MathF.Pow(random.Fraction(), 1.3f);
            float z = random.Between(from, to);
            var place = new Vector3(x, ValleyHeight(x, z) - 0.3f, z);
            Template tree = x > -EdgeDepth && NearTree is not null ? NearTree : Tree;
            // Skips before the turn and size are drawn, so a change to this limit also alters the
            // trees that follow in the piece.
            if (Landforms.Wave(x, z, 18f, 5f) < -0.12f) continue;
            trees.Add(new LandPlace(tree, Colours, place, random.Between(0f, 360f), Size: random.Between(1f, 1.9f)));
        }

        return trees;
    }

    private void Show(LandPiece piece)
    {
        Show(piece.Ground, Vector3.Zero, Vector3.One);
        foreach (LandPlace place in piece.Places) place.Fill(Object);
    }

    private void AddClouds(Mesh[] clouds)
    {
        var random = new RandomSource(Seed);
        // One cloud every 95 m, each moved on by up to 40 m; 700 m take 8, which reuse the three
        // meshes.
        for (float z = From - RangeMargin; z < To + RangeMargin; z += CloudDistance)
        {
            float size = random.Between(12f, 17f);
            var place = new Vector3(random.Between(-300f, -240f), random.Between(60f, 84f), z + random.Between(0f, 40f));
            Show(clouds[random.Whole(0, clouds.Length)], place, new Vector3(size * 0.5f, size * 0.55f, size)).CastsShadows = false;
        }
    }

    /// <summary>
    /// Hands back the renderer so that a caller can still change it, as AddClouds does to turn
    /// shadows off.
    /// </summary>
    private MeshRenderer Show(Mesh mesh, Vector3 place, Vector3 scale)
    {
        var renderer = new MeshRenderer { Mesh = mesh, Material = _paint };
        var thing = new SceneObject(mesh.Name) { IsGenerated = true, Components = { renderer } };
        thing.Transform.LocalPosition = place;
        thing.Transform.LocalScale = scale;
        Object.Children.Add(thing);
        return renderer;
    }
}
