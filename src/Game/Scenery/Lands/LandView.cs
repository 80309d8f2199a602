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
using Korvalo.Game.Terrain;

namespace Korvalo.Game.Scenery.Lands;

/// <summary>All that one sees below and behind a track: open land with what grows there, rivers under its gaps, a far row before the sky, and clouds.</summary>
public sealed partial class LandView : Component, IDeferredMeshBuilder, ISteady
{
    /// <summary>In metres: so far behind the track open land ends and the far row begins.</summary>
    internal const float Back = -120f;

    /// <summary>In metres: so far the far row reaches.</summary>
    private const float FarEnd = -320f;

    /// <summary>In metres behind the track: so far what is built reaches.</summary>
    private const float StandDepth = 19f;

    /// <summary>In metres: the length of a piece that is built and drawn as one.</summary>
    private const float PieceLength = 40f;

    /// <summary>In metres behind the track: so far things have all their details.</summary>
    private const float DetailDepth = 30f;

    /// <summary>In metres: so far beyond both ends of the track parts of the land go on beside it.</summary>
    internal const float PartMargin = 60f;

    /// <summary>In metres from the track: so far things can be thrown.</summary>
    private const float WreckDepth = 45f;

    private const float PeakDistance = 52f;

    /// <summary>The track's heights, roughly: metres along z, and up.</summary>
    public List<Vector2> Line = [new(0f, 0f), new(300f, 0f)];

    /// <summary>The track runs along this way, and z counts the metres from its start.</summary>
    public PiecePath? Route;

    public ColourScheme Colours = new();

    /// <summary>Generated land that all of it stands on. With it, it raises no land of its own, and no rivers.</summary>
    public MeshGenerator? Ground;

    public int Seed = 3;

    /// <summary>Metres from the track down to the land behind it.</summary>
    public float Drop = 9f;

    /// <summary>Metres that it lies lower before the track than behind it. Floors are level.</summary>
    public float Dip = 3f;

    /// <summary>The height of its hills, in metres.</summary>
    public float Roll = 5.5f;

    /// <summary>Metres that it rises with every metre into the distance.</summary>
    public float Rise = 0.12f;

    public LandRelief Relief;

    /// <summary>It lies level, as water and streets do, and measures its drop from the lowest place of the track.</summary>
    public bool IsLevel;

    /// <summary>Metres from the lowest place of the track down to a sea that covers all lower land; 0 for none.</summary>
    public float Sea;

    /// <summary>The track stands on something of its own, as arches are: round bends the land doesn't come up to it.</summary>
    public bool IsCarried;

    public LandCover Cover;

    public List<LandCrop> Crops = [];

    public List<LandPit> Pits = [];

    /// <summary>From and to so many metres along the track: something built stands behind it there, and crops neither hide it nor grow through it.</summary>
    public List<Vector2> Stands = [];

    /// <summary>Rocks that the track leads past or round.</summary>
    public List<LandTower> Towers = [];

    public Material? Water;

    public FarLand Far = FarLand.Peaks;

    /// <summary>How high the far row stands: 1 is usual.</summary>
    public float FarSize = 1f;

    /// <summary>Metres between clouds; 0 leaves the sky clear.</summary>
    public float CloudDistance = 95f;

    private readonly Material _paint = new() { Name = "land" };
    private readonly List<LandPart> _parts = [];

    private LandSight? _sight;

    /// <summary>Behind the ground that it stands on.</summary>
    public MeshBuildPhase Phase => Ground is null ? MeshBuildPhase.Generate : MeshBuildPhase.Extend;

    public bool IsBuilt { get; private set; }

    /// <summary>The height of the sea, or of nothing at all.</summary>
    internal float SeaLevel => Sea > 0f ? Lowest - Sea : float.NegativeInfinity;

    /// <summary>The height of the lowest place of the track.</summary>
    internal float Lowest => Line.Min(static point => point.Y);

    /// <summary>The height of open land in the far row, where there are no mountains.</summary>
    internal float PlainAt(ILandFloor floor, float x, float z) =>
        MathF.Max(SeaLevel, (IsLevel ? Lowest : floor.FarLevelAt(x, z)) - Drop + MathF.Max(0f, -x - 40f) * Rise);

    /// <summary>The height of its hills as a share of <see cref="Roll"/>, from -1 to 1.</summary>
    internal float RollAt(float x, float z) => Relief == LandRelief.Dunes ? Sands.Wave(x, z, Seed) : Landforms.Wave(x, z, 34f, Seed);

    /// <summary>Round bends the far row stands on all sides, though nobody looks everywhere.</summary>
    internal bool IsSeen(Vector3 place) => _sight?.IsSeen(place) != false;

    /// <summary>Whether a part of the land has that place for itself, or comes so many metres close to it.</summary>
    internal bool IsTaken(float x, float z, float room = 0f) => _parts.Exists(part => part.IsTaken(x, z, room));

    public void Build()
    {
        // Other threads ask it from now on.
        Route?.Initialize();
        _sight = Route is null ? null : new LandSight(Route);
        GeneratedGround? ground = Ground is null ? null : new GeneratedGround(Ground);
        this.BuildLater(() =>
        {
            ILandFloor floor = Route is null ? new LandFloor(this) : new BentFloor(this, Route);
            return ground is null ? floor : new GeneratedFloor(floor, ground);
        }, BuildOn);
        IsBuilt = true;
    }

    protected override void OnEnabled()
    {
        if (!IsBuilt) MeshBuildQueue.Enqueue(this);
    }

    protected override void OnDisabled() => MeshBuildQueue.Cancel(this);

    private void BuildOn(ILandFloor floor)
    {
        foreach (LandPart part in Object.Components.OfType<LandPart>())
        {
            part.Prepare(this, floor);
            _parts.Add(part);
        }

        FloodWater? water = Flood > 0f ? new FloodWater(this, floor) : null;
        if (Ground is null) this.BuildLater(() => ShapeLand(floor, water), land => BuildLand(land, floor, water));
        else PlantLater(floor);
        if (water is not null) BuildOn(water, floor);
        foreach (LandTower tower in Towers) this.BuildLater(() => RaiseTower(tower), Show);
        if (Far == FarLand.Dunes)
            this.BuildLater(() => LayRange(Sands.ShapeFar((FarEnd, Back + 2f), floor.Far, floor.FarLevelAt, FarSize, Seed), floor), dunes => BuildRange(dunes, floor));

        if (Far is FarLand.Peaks or FarLand.Plain) this.BuildLater(() => ShapeRange(floor), range => BuildRange(range, floor));
        if (Far == FarLand.Downs)
            this.BuildLater(() => LayRange(Downs.Shape((FarEnd, Back + 2f), floor.Far, floor.FarLevelAt, FarSize, Seed), floor), downs => BuildRange(downs, floor));

        if (Far == FarLand.Mesas) BuildFarPieces(floor.Far, (from, to) => PileMesas(floor, from, to));
        if (Far == FarLand.Harbour && Route is null) BuildFarPieces(floor.Far, (from, to) => [Harbour.Build(Colours, floor, Seed + (int)from, from, to)]);
        if (Far == FarLand.Harbour && Route is not null)
        {
            BuildFarPieces((Line[0].X, Line[^1].X), (from, to) => [Harbour.BuildQuay(Colours, floor, Seed + (int)from, from, to)]);
            BuildFarPieces(floor.Far, (from, to) => [Harbour.BuildTown(Colours, floor, Seed + (int)from, from, to)]);
        }

        foreach (LandPart part in _parts)
        {
            (float from, float to) = part.IsInFarRow ? floor.Far : (Line[0].X - PartMargin, Line[^1].X + PartMargin);
            for (float z = from; z < to; z += PieceLength)
            {
                float start = z;
                this.BuildLater(() => part.Build(this, floor, start, MathF.Min(to, start + PieceLength)), Show);
            }
        }

        if (CloudDistance > 0f) this.BuildLater(ShapeClouds, clouds => AddClouds(clouds, floor));
        foreach (LandPit pit in Pits)
        {
            if (pit.HasWater && Water is not null && water is null && Ground is null) Show(ShapeRiver(pit, floor), Water, Tags.Water).CastsShadows = false;
        }
    }

    private LandShape ShapeLand(ILandFloor floor, FloodWater? water)
    {
        LandShape land = Cover == LandCover.Quilt
            ? Quilt.Shape(floor.Across, floor.Along, 5f, floor.HeightAt)
            : Landforms.Hills(floor.Across, floor.Along, 5f, floor.HeightAt, Relief == LandRelief.Dunes ? PaintDune : PaintLand);
        land.Remove(middle => floor.IsHidden(middle.X, middle.Z) || water?.Hides(middle) == true);
        return land;

        string PaintDune(Vector3 place) => Sands.IsBright(floor.HeightAt, place.X, place.Z) ? "field_light" : "field";
    }

    private LandShape ShapeRange(ILandFloor floor)
    {
        (float From, float To) across = (FarEnd, Back + 2f);
        if (Far == FarLand.Plain) return LayRange(Landforms.Hills(across, floor.Far, 7.5f, (x, z) => PlainAt(floor, x, z), PaintLand), floor);

        (float sea, float lowest) = (SeaLevel, Lowest);
        Func<float, float, float> rise = Landforms.Peaks(ChoosePeaks(floor.Far));
        string Paint(Vector3 place) =>
            IsSea(place) ? PaintSea(place) : place.Y - floor.FarLevelAt(place.X, place.Z) > (23f + 9f * Landforms.Wave(place.X, place.Z, 13f)) * FarSize ? "ridge_top" : "ridge";
        return LayRange(Landforms.Hills(across, floor.Far, 7.5f, (x, z) => MathF.Max(sea, (IsLevel ? lowest : floor.FarLevelAt(x, z)) + rise(x, z)), Paint), floor);
    }

    private LandShape LayRange(LandShape range, ILandFloor floor)
    {
        if (Route is null) return range;
        LandShape laid = range.Move(floor.LayFar);
        laid.Remove(middle => !IsSeen(middle));
        return laid;
    }

    private string PaintLand(Vector3 place) =>
        IsSea(place) ? PaintSea(place) : Cover == LandCover.Fields ? Fields.PaintAt(place) : Landforms.Wave(place.X, place.Z, 15f, 8f) > 0.05f ? "field_light" : "field";

    private bool IsSea(Vector3 place) => place.Y < SeaLevel + 0.01f;

    /// <summary>Long light streaks, as seen from the track.</summary>
    private static string PaintSea(Vector3 place) => Landforms.Wave(place.X * 0.35f, place.Z, 7f, 2f) > 0.22f ? "water_light" : "water";

    private (float X, float Z, float Tall, float Wide)[] ChoosePeaks((float From, float To) far)
    {
        var random = new RandomSource(Seed);
        var peaks = new (float, float, float, float)[(int)((far.To - far.From) / PeakDistance)];
        for (int i = 0; i < peaks.Length; i++)
        {
            float z = far.From + (i + random.Between(0.2f, 0.8f)) * PeakDistance;
            peaks[i] = (random.Between(-260f, -190f), z, random.Between(26f, 58f) * FarSize, random.Between(50f, 80f));
        }

        return peaks;
    }

    private Mesh[] PileMesas(ILandFloor floor, float from, float to)
    {
        var random = new RandomSource(Seed + (int)from);
        var mesas = new List<Mesh>();

        // Pillars before the track's own height, tables behind them, and walls before the sky.
        Pile(34f, (-30f, -20f), (-9f, -3f), (2.4f, 4f));
        Pile(30f, (-85f, -42f), (-7f, 6f), (7f, 11f));
        Pile(42f, (-190f, -105f), (14f, 30f), (14f, 24f));
        return [.. mesas];

        void Pile(float distance, (float From, float To) x, (float From, float To) top, (float From, float To) wide)
        {
            for (float z = from + random.Between(0f, distance); z < to; z += distance * random.Between(0.7f, 1.3f))
            {
                float away = random.Between(x.From, x.To);
                Vector3 place = floor.LayFar(new Vector3(away, 0f, z));
                float level = floor.FarLevelAt(away, z);
                float foot = level - Drop - Roll - 2f;
                float tall = level + random.Between(top.From, top.To) * FarSize - foot;
                if (away >= -40f && floor.IsInPit(place.X, place.Z)) continue;
                (float across, int seed, float length) = (random.Between(wide.From, wide.To), random.Whole(1, 9999), random.Between(1f, 1.6f));
                if (IsSeen(place)) mesas.Add(Landforms.Mesa(Colours, place with { Y = foot }, tall, across, seed, length));
            }
        }
    }

    /// <summary>With a few of the land's trees or rocks on its top.</summary>
    private LandPiece RaiseTower(LandTower tower)
    {
        const float deep = 30f, rim = 2f;
        var planned = new Vector3(tower.X, tower.Foot - deep, tower.Z);
        Vector3 foot = Route?.Lay(planned) ?? planned;
        var random = new RandomSource(Seed + (int)tower.Z);
        var places = new List<LandPlace>();
        Template? thing = Crops.Count > 0 ? Crops[0].NearThing ?? Crops[0].Thing : null;
        for (int i = 0; i < 4 && thing is not null; i++)
        {
            float away = (tower.Radius - rim) * 0.6f * random.Fraction();
            Vector3 place = foot with { Y = tower.Top + tower.Radius * 0.04f } + Vector3.UnitZ.TurnAboutUp(i * 90f + random.Between(0f, 60f)) * away;
            places.Add(new LandPlace(thing, Colours, place, random.Between(0f, 360f), Size: random.Between(0.7f, 1.2f)));
        }

        Mesh rock = Landforms.Tower(foot, tower.Top, tower.Radius, Seed).ToMesh("tower", Colours, 20f);
        return new LandPiece(places, rock) { Ground = rock };
    }

    /// <summary>A strip of water that winds through the land.</summary>
    private static Mesh ShapeRiver(LandPit pit, ILandFloor floor)
    {
        var river = new Mesh("river");
        (float along, Vector3? latest) = (0f, null);
        foreach ((Vector3 before, Vector3 behind) in floor.FindShores(pit))
        {
            river.Vertices.AddRange([before, behind]);
            river.Normals.AddRange([Vector3.UnitY, Vector3.UnitY]);

            // Along the flow they count widths.
            Vector3 middle = (before + behind) / 2f;
            if (latest is { } last) along += Vector3.Distance(last, middle) / MathF.Max(1f, Vector3.Distance(before, behind));
            latest = middle;
            river.TextureCoordinates[0].AddRange([new Vector4(along, 0f, 0f, 0f), new Vector4(along, 1f, 0f, 0f)]);
        }

        for (int i = 0; i + 3 < river.Vertices.Count; i += 2) river.Triangles.AddRange([i, i + 1, i + 2, i + 1, i + 3, i + 2]);
        river.Apply();
        return river;
    }

    private Mesh[] ShapeClouds() => [.. Enumerable.Range(1, 3).Select(seed => Landforms.Cloud(Colours, seed))];

    private void BuildLand(LandShape land, ILandFloor floor, FloodWater? water) => BuildPieces("land", land, Relief == LandRelief.Dunes || Cover == LandCover.Quilt ? 40f : 15f, floor.Along, (mesh, from, to) =>
    {
        Mesh ground = ShapeGround(mesh, floor);
        MeshCollider.Prepare(ground, Vector3.One);
        return new LandPiece(PlantAll(floor, water, from, to), mesh) { Ground = ground, IsStoodOn = Sea == 0f };
    });

    private void PlantLater(ILandFloor floor)
    {
        for (float z = floor.Along.From; z < floor.Along.To; z += PieceLength)
        {
            float from = z, to = MathF.Min(floor.Along.To, z + PieceLength);
            this.BuildLater(() => new LandPiece(PlantAll(floor, null, from, to)), Show);
        }
    }

    private List<LandPlace> PlantAll(ILandFloor floor, FloodWater? water, float from, float to) =>
        [.. Crops.SelectMany((crop, i) => Plant(crop, floor, water, Seed + (int)from + i * 1000, from, to))];

    private void BuildRange(LandShape range, ILandFloor floor) => BuildPieces("range", range, 12f, floor.Far, static (mesh, _, _) => new LandPiece([], mesh));

    private void BuildPieces(string name, LandShape shape, float sharp, (float From, float To) along, Func<Mesh, float, float, LandPiece> finish)
    {
        (float from, float length) = (along.From, along.To - along.From);
        int count = (int)MathF.Ceiling(length / PieceLength);
        for (int i = 0; i < count; i++)
        {
            int piece = i;
            this.BuildLater(() => finish(shape.ToMesh(name, Colours, sharp, piece, count), from + length * piece / count, from + length * (piece + 1) / count), Show);
        }
    }

    /// <summary>
    /// What wrecks come to lie on. Where none ever gets to nothing is solid, though most of a land is out there. What falls into the sea sinks.
    /// </summary>
    private Mesh ShapeGround(Mesh land, ILandFloor floor)
    {
        const float depth = 3f;
        var ground = new Mesh("ground");
        for (int i = 0; i < land.Triangles.Count; i += 3)
        {
            Vector3 first = land.Vertices[land.Triangles[i]];
            if (floor.DistanceTo(first.X, first.Z) > WreckDepth) continue;
            foreach (int number in land.Triangles.GetRange(i, 3))
            {
                Vector3 corner = land.Vertices[number];
                ground.Triangles.Add(ground.Vertices.Count);
                ground.Vertices.Add(IsSea(corner) ? corner - Vector3.UnitY * depth : corner);
            }
        }

        ground.Apply();
        return ground;
    }

    private void BuildFarPieces((float From, float To) along, Func<float, float, Mesh[]> build)
    {
        for (float z = along.From; z < along.To; z += PieceLength)
        {
            float from = z;
            this.BuildLater(() => build(from, from + PieceLength), meshes =>
            {
                foreach (Mesh mesh in meshes) Show(mesh, _paint, Tags.Terrain);
            });
        }
    }

    private List<LandPlace> Plant(LandCrop crop, ILandFloor floor, FloodWater? water, int seed, float from, float to)
    {
        var random = new RandomSource(seed);
        var places = new List<LandPlace>();
        if (crop.Thing is null) return places;
        foreach ((float x, float z) in floor.Scatter(crop, random, from, to))
        {
            float turn = random.Between(0f, 360f);
            float size = random.Between(crop.Size.X, crop.Size.Y);
            if (Landforms.Wave(x, z, 18f, 5f) < crop.Clearings || floor.IsInPit(x, z) || IsTaken(x, z) || IsBuiltOn(floor, x, z)) continue;
            if (StandAt(crop.Footing, floor, water, x, z) is not { } height) continue;
            Template thing = floor.DistanceTo(x, z) < DetailDepth && crop.NearThing is not null ? crop.NearThing : crop.Thing;
            var place = new Vector3(x, height, z);
            places.Add(new LandPlace(thing, Colours, place, crop.FacesTrack ? floor.HeadingAt(x, z) : turn, Size: size, Side: -floor.DistanceTo(x, z)));
        }

        return places;
    }

    private bool IsBuiltOn(ILandFloor floor, float x, float z)
    {
        if (Stands.Count == 0 || floor.DistanceTo(x, z) > StandDepth) return false;
        float place = floor.PlaceOf(x, z);
        return Stands.Exists(stand => stand.X < place && place < stand.Y);
    }

    private void Show(LandPiece piece) => piece.Show(Object, _paint);

    private void AddClouds(Mesh[] clouds, ILandFloor floor)
    {
        var random = new RandomSource(Seed);
        for (float z = floor.Far.From; z < floor.Far.To; z += CloudDistance)
        {
            float size = random.Between(12f, 17f);
            Vector3 place = floor.LayFar(new Vector3(random.Between(-300f, -240f), random.Between(60f, 84f) + floor.FarLevelAt(Back, z), z + random.Between(0f, 40f)));
            Mesh shape = clouds[random.Whole(0, clouds.Length)];
            if (!IsSeen(place)) continue;
            MeshRenderer cloud = Show(shape, _paint);
            cloud.CastsShadows = false;
            cloud.Object.Transform.LocalPosition = place;
            cloud.Object.Transform.LocalRotation = Rotations.About(Vector3.UnitY, floor.GetFarFrame(z)?.Heading ?? 0f);
            cloud.Object.Transform.LocalScale = new Vector3(size * 0.5f, size * 0.55f, size);
        }
    }

    private MeshRenderer Show(Mesh mesh, Material material, string tag = "") => LandBuilding.Show(Object, mesh, material, tag);
}
