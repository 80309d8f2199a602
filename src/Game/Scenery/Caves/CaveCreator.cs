using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Models;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Scenery.Building;
using Korvalo.Game.Scenery.Lands;
using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Scenery.Caves;

/// <summary>Grows rock: caves that one looks into and rides through, walls, hills and dripstones.</summary>
public sealed partial class CaveCreator : SceneryBuilder, IBakeable, ISteady
{
    /// <summary>More would hold the loading bar.</summary>
    private const float MostPoints = 3000f;

    /// <summary>In degrees: edges that bend less are rounded by the light.</summary>
    private const float Sharp = 16f;

    /// <summary>How much light comes into the inmost corner of a cave.</summary>
    private const float Deepest = 0.55f;

    private const string BallsName = "Balls";
    private const string StoneName = "DripStone";

    private static readonly Material Paint = new() { Name = "rock" };

    public CreationType CaveType;

    /// <summary>Makes it solid, from the side that is seen.</summary>
    public bool AddCollider;

    public CustomParameters CustomParams = new();

    /// <summary>How many thousandths of a bump there are on a metre along a line, and on the whole width or height of all else.</summary>
    public float Scale = 1f;

    /// <summary>Another one gives other bumps.</summary>
    public float Seed = 22485f;

    public float Height = 50f;

    /// <summary>Of a wall; the radius of hills and dripstones, where <see cref="Lol"/> is 1.</summary>
    public float Width = 29f;

    /// <summary>Height of the bumps: metres on walls, a share of the width on all that is round.</summary>
    public float MaxDelta = 1.5f;

    /// <summary>In place of <see cref="Colours"/>.</summary>
    public Material? Material;

    /// <summary>Paints it as the rock of a land.</summary>
    public ColourScheme? Colours;

    /// <summary>Metres ahead of the object that have dripstones.</summary>
    public float X = 50f;

    /// <summary>Metres to the right of the object that have dripstones.</summary>
    public float Y = 50f;

    public float MinRadius = 1f;
    public float MaxRadius = 3f;

    /// <summary>Metres of height for each metre of a dripstone's radius.</summary>
    public float MinLengthFactor = 1f;

    public float MaxLengthFactor = 3f;
    public int NumberOfDripStones = 20;

    /// <summary>Metres of the material's picture, as a share of the height of a wall along a line or with a shelf.</summary>
    public float UvScale = 1f;

    /// <summary>Metres that the shelf reaches back from its wall.</summary>
    public float CeilLength = 20f;

    /// <summary>Points for each metre.</summary>
    public float Resolution = 1f;

    /// <summary>How wide hills and dripstones are from foot to top, as a share of their width.</summary>
    public Curve? Lol = Curve.EaseInOut(0f, 1f, 1f, 0f);

    public bool KeepsChildren => true;

    /// <summary>What a wall along a line leads through.</summary>
    public SceneObject? BallTransform => Object.FindChild(BallsName);

    /// <summary>Puts the dripstones of a cave into the level, where there are none yet: people move, change and add some.</summary>
    public void Bake()
    {
        if (CaveType == CreationType.Cave && Object.FindChild(StoneName) is null) CreateCave();
    }

    /// <summary>Adds as many dripstones as find room beside each other. The cave's own numbers say how rough and fine they are.</summary>
    public void CreateCave()
    {
        const float longest = 1000f;
        var values = new SafeNumbers(this);
        int count = values.Keep(nameof(NumberOfDripStones), NumberOfDripStones, 0, 1000);
        (float ahead, float right) = (values.Keep(nameof(X), X, -longest, longest), values.Keep(nameof(Y), Y, -longest, longest));
        (float thin, float thick) = (values.Keep(nameof(MinRadius), MinRadius, 0f, longest), values.Keep(nameof(MaxRadius), MaxRadius, 0f, longest));
        float low = values.Keep(nameof(MinLengthFactor), MinLengthFactor, 0f, longest), high = values.Keep(nameof(MaxLengthFactor), MaxLengthFactor, 0f, longest);
        var random = new RandomSource((int)KeepSeed(values));
        values.Report();

        var stones = new List<(Vector3 Place, float Radius)>();
        for (int i = 0; i < count; i++)
        {
            float radius = random.Between(thin, thick);
            if (FindRoom(radius) is not { } place) continue;
            stones.Add((place, radius));
            var stone = new CaveCreator
            {
                CaveType = CreationType.Dripstone, Width = radius, Height = random.Between(low, high) * radius, Lol = Lol,
                AddCollider = AddCollider, Material = Material, Colours = Colours, Resolution = Resolution, MaxDelta = MaxDelta, Scale = Scale, Seed = Seed + i,
            };
            new SceneObject(StoneName) { Components = { stone }, Transform = { LocalPosition = place } }.MoveTo(Object, keepWorldPose: true);
        }

        Vector3? FindRoom(float radius)
        {
            const int tries = 1000;
            for (int i = 0; i < tries; i++)
            {
                Vector3 place = Transform.Position + Transform.Forward * (ahead * random.Fraction()) + Transform.Right * (right * random.Fraction());
                if (stones.TrueForAll(other => Vector3.Distance(place, other.Place) > radius + other.Radius)) return place;
            }

            return null;
        }
    }

    protected override void BuildParts(SafeNumbers values)
    {
        List<Vector3[]> strips = Draw(values);
        if (strips.Count < 2) return;
        SceneObject rock = Material is null && Colours is not null ? Show(Colour(strips, Colours), Paint) : Show(Join(strips, values), "Rock", Material)!;
        rock.Layer = Object.Layer;
        if (AddCollider) rock.Components.Add(new MeshCollider { Mesh = rock.Get<MeshRenderer>()!.Mesh });
    }

    private static float GetLength(List<Vector3> line) => line.Zip(line.Skip(1), Vector3.Distance).Sum();

    private float KeepSeed(SafeNumbers values) => values.Keep(nameof(Seed), Seed, 0f, 100000f);

    private List<Vector3[]> Draw(SafeNumbers values)
    {
        const float longest = 1000f, shortest = 0.01f;
        if (CaveType == CreationType.Custom)
        {
            List<Vector3> line = RockStrips.DrawLine([.. BallTransform?.Children.Select(static ball => ball.Transform.Position) ?? []]);
            CustomParameters wall = CustomParams.ToSafe(values);
            return RockStrips.DrawAlong(GetGrain(GetLength(line), wall.WallHeight + wall.CeilingLength), line, wall);
        }

        if (CaveType == CreationType.Cave) return [];
        float width = values.Keep(nameof(Width), Width, shortest, longest), height = values.Keep(nameof(Height), Height, shortest, longest);
        float shelf = CaveType == CreationType.LWall ? values.Keep(nameof(CeilLength), CeilLength, 0f, longest) : 0f;
        Curve profile = values.Keep(nameof(Lol), Lol) ?? new Curve();
        return CaveType switch
        {
            CreationType.Shape => RockStrips.DrawHill(GetGrain(MathF.Tau * width, height), Transform, width, height, profile),
            CreationType.Dripstone => RockStrips.DrawDripstone(GetGrain(width, height), Transform, width, height, profile),
            _ => RockStrips.DrawWall(GetGrain(width, height + shelf), Transform, width, height, shelf),
        };

        // Large surfaces are drawn coarser, if they must, and so are long thin ones, which have a few rows in any case.
        RockGrain GetGrain(float along, float across)
        {
            const float coarsest = 0.05f, finest = 100f;
            float most = MathF.Min(MathF.Sqrt(MostPoints / (along * across)), MostPoints / (7f * (along + across)));
            return new RockGrain(
                values.Keep(nameof(Resolution), Resolution, coarsest, Math.Clamp(most, coarsest, finest)),
                KeepSeed(values),
                values.Keep(nameof(Scale), Scale, 0f, 1e6f),
                values.Keep(nameof(MaxDelta), MaxDelta, -100f, 100f));
        }
    }

    /// <summary>Broad facets in the layers that run through all rock of a land.</summary>
    private Mesh Colour(List<Vector3[]> strips, ColourScheme colours)
    {
        Vector3 origin = Transform.Position;
        var rock = new LandShape();
        rock.Skin([.. strips.Select(strip => Array.ConvertAll(strip, point => point - origin))], isClosed: false, (row, column, _) => GetLayer(strips[row][column]));
        rock.Flip();
        int size = strips[0].Length;
        if (CaveType == CreationType.Custom && CustomParams.InvertCeilingDirection)
            rock.Shade = point => float.Lerp(1f, Deepest, MathF.Min(1f, 2f * (point % size) / size));
        return rock.ToMesh("Rock", colours, Sharp);
    }

    private static string GetLayer(Vector3 place) =>
        MathF.Sin(1.9f * (place.Y + Landforms.Wave(place.X, place.Z, 9f))) > 0.35f ? "cliff_dark" : "cliff";

    private Messi Join(List<Vector3[]> strips, SafeNumbers values)
    {
        bool isScaled = CaveType is CreationType.LWall or CreationType.Custom;
        var messi = new Messi { UvScale = isScaled ? values.Keep(nameof(UvScale), UvScale, 0.001f, 1000f) : 1f };
        foreach (Vector3[] strip in strips) messi.AddVertices(strip);
        return messi;
    }

    /// <summary>What grows.</summary>
    public enum CreationType
    {
        /// <summary>A wall, ahead and up from its object.</summary>
        Plane = 0,

        /// <summary>A stone that stands up from its object, or hangs over it.</summary>
        Dripstone = 1,

        /// <summary>A hill around its object.</summary>
        Shape = 2,

        /// <summary>A wall that hangs from a line through the objects in the child "Balls", with a ceiling or a top.</summary>
        Custom = 3,

        /// <summary>A wall like the plane one that goes on as a shelf at its top.</summary>
        LWall = 4,

        /// <summary>Many dripstones ahead and to the right of its object, which "forge bake" puts there.</summary>
        Cave = 5,
    }
}
