using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Models;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels.Route;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Scenery.Lands;

/// <summary>A ridge to ride on, along z or along the level's route, with turf, a cliff towards the camera, and the things that stand on it.</summary>
public sealed class TrackLand : Component, IDeferredMeshBuilder, ISteady
{
    /// <summary>In metres: half the width that wheels can roll on.</summary>
    private const float HalfBand = 1.8f;

    /// <summary>In metres: the length of a piece of land that is built and drawn as one.</summary>
    private const float PieceLength = 16f;

    /// <summary>In metres: how thick a bridge is.</summary>
    private const float Slab = 0.5f;

    /// <summary>Containers that lie on each other below it. Round bends one sees them from far away, down to the quay.</summary>
    private const int UsualStack = 5;

    private const int HighStack = 11;

    /// <summary>The path from its start to its end: metres along z, and up.</summary>
    public List<Vector2> Line = [];

    /// <summary>It is laid along this way, and z counts the metres from its start.</summary>
    public PiecePath? Route;

    /// <summary>The path leads straight from point to point, with all corners. Otherwise it is soft, and a few points do.</summary>
    public bool IsExact;

    /// <summary>For exact paths: a pit lies before the start.</summary>
    public bool IsOpenBefore;

    /// <summary>For exact paths: a pit lies behind the end.</summary>
    public bool IsOpenAfter;

    /// <summary>Without it, one sees nothing but what carries the path: each <see cref="TrackPart"/> on its object. Its shape still stops what has left the path.</summary>
    public bool HasGround = true;

    public TrackCarrier Carrier;

    public TrackShape Shape = new();

    public ColourScheme Colours = new();

    public List<LandProp> Props = [];

    /// <summary>Strewn along the edges of the path.</summary>
    public List<Template> Tufts = [];

    /// <summary>In 10 metres.</summary>
    public float TuftCount = 16f;

    /// <summary>Strewn behind the path alone: before it they would hide wheels.</summary>
    public List<Template> TallTufts = [];

    /// <summary>In 10 metres.</summary>
    public float TallTuftCount = 12f;

    /// <summary>Sticks out of the cliff.</summary>
    public Template? Stone;

    /// <summary>In 10 metres.</summary>
    public float StoneCount = 10f;

    private readonly Material _paint = new() { Name = "land" };

    private TrackPart[] _parts = [];

    /// <summary>Stones in the cliff are of the cliff's own rock.</summary>
    private readonly ColourScheme _cliffColours = new();

    public MeshBuildPhase Phase => MeshBuildPhase.Generate;

    public bool IsBuilt { get; private set; }

    private float Start => Line[0].X;

    private float Length => Line[^1].X - Line[0].X;

    public void Build()
    {
        // Other threads ask it from now on.
        Route?.Initialize();
        _parts = [.. Object.Components.OfType<TrackPart>()];
        foreach (TrackPart part in _parts) part.Prepare();
        this.BuildLater(Prepare, BuildPieces);
    }

    protected override void OnEnabled()
    {
        if (!IsBuilt) MeshBuildQueue.Enqueue(this);
    }

    protected override void OnDisabled() => MeshBuildQueue.Cancel(this);

    private (Track Track, Mesh[] Bands, Mesh[] Sides) Prepare()
    {
        TrackShape shape = Shape with { Seed = Shape.Seed + Start };

        // Where nothing else carries it, all that is drawn of the ground are bridges.
        if (!HasGround && Shape.Underside.Count > 0) shape.Underside = [new Vector2(Start - PieceLength, Slab), new Vector2(Start + Length + PieceLength, Slab)];
        Track track = IsExact
            ? new Track(Line, shape, IsOpenBefore, IsOpenAfter, Route)
            : new Track([.. Line.Select(static point => (point.X, point.Y))], shape, Route);
        return (track, [.. track.ToBands(HalfBand)], [.. track.ToSides(HalfBand, shape)]);
    }

    private void BuildPieces((Track Track, Mesh[] Bands, Mesh[] Sides) made)
    {
        _cliffColours.Colours["rock"] = Colours.Colours["cliff_dark"];
        _cliffColours.Colours["rock_light"] = Colours.Colours["cliff"];
        int count = Math.Max(1, (int)(Length / PieceLength));
        for (int i = 0; i < count; i++)
        {
            int piece = i;
            this.BuildLater(() => PreparePiece(made.Track, piece, count), ground => ground.Show(Object, _paint));
        }

        foreach (Mesh band in made.Bands) AddGroundLater(band, Layers.Terrain);
        foreach (Mesh side in made.Sides) AddGroundLater(side, Layers.Harmless);
        IsBuilt = true;
    }

    private void AddGroundLater(Mesh mesh, int layer) => this.BuildLater(
        () =>
        {
            MeshCollider.Prepare(mesh, Vector3.One);
            return mesh;
        },
        solid => LandBuilding.AddGround(Object, solid, layer));

    private LandPiece PreparePiece(Track track, int piece, int count)
    {
        var random = new RandomSource(piece);
        var places = new List<LandPlace>();
        float from = Start + Length * piece / count;
        float to = Start + Length * (piece + 1) / count;
        foreach (LandProp prop in Props)
        {
            if (prop.Template is null || prop.Z < (piece == 0 ? float.NegativeInfinity : from) || prop.Z >= (piece == count - 1 ? float.PositiveInfinity : to)) continue;
            var place = new Vector3(prop.X, track.HeightAt(prop.Z) - prop.Sink, prop.Z);
            places.Add(new LandPlace(prop.Template, Colours, place, prop.Turn, prop.Leans ? track.SlopeAt(prop.Z) : 0f, prop.Size, place.X));
        }

        // Before the path, behind it, and at the far edge of the turf.
        Strew(Tufts, TuftCount, [1.6f, 1.5f, -1.25f, -1.6f, -1.9f]);
        Strew(TallTufts, TallTuftCount, [-1.45f, -1.7f, -2f, -2.3f]);
        Stud(places, track, random, from, to);
        var meshes = new List<Mesh>();

        // Whatever carries it, over another way it is a bare bridge.
        bool isBridge = Shape.IsOpenBelow(from, to);
        if (HasGround || isBridge) meshes.Add(track.ToMesh(Colours, piece, count));
        if (Route is not null) places = [.. places.Select(place => place with { Position = track.Lay(place.Position), Turn = place.Turn + track.HeadingAt(place.Position.Z) })];
        IEnumerable<Mesh> carriers = isBridge ? [] : _parts.Select(part => part.Build(this, track, from, to));
        if (Carrier == TrackCarrier.Containers) carriers = carriers.Append(ContainerStack.Build(Colours, track, from, to, piece, Route is null ? UsualStack : HighStack));
        foreach (Mesh carrier in carriers)
        {
            track.Lay(carrier);
            meshes.Add(carrier);
        }

        return new LandPiece(places, [.. meshes]);

        void Strew(List<Template> tufts, float tuftCount, ReadOnlySpan<float> rims)
        {
            for (int i = (int)(tuftCount * (to - from) * 0.1f); i > 0 && tufts.Count > 0; i--)
            {
                float z = random.Between(from, to);
                float x = rims[random.Whole(0, rims.Length)] + random.Between(-0.1f, 0.1f);
                Template tuft = tufts[random.Whole(0, tufts.Count)];
                var place = new Vector3(x, track.HeightAt(z), z);
                places.Add(new LandPlace(tuft, Colours, place, random.Between(0f, 360f), Size: random.Between(0.45f, 0.9f), Side: x));
            }
        }
    }

    private void Stud(List<LandPlace> places, Track track, RandomSource random, float from, float to)
    {
        for (int i = (int)(StoneCount * (to - from) * 0.1f); i > 0 && Stone is not null; i--)
        {
            Vector3 place = track.OnCliff(random.Between(from, to), random.Between(1f, 5f));
            if (!float.IsFinite(place.X)) continue;
            places.Add(new LandPlace(Stone, _cliffColours, place, random.Between(0f, 360f), Size: random.Between(0.2f, 0.5f), Side: place.X));
        }
    }
}
