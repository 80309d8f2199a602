/*
 * Builds support stands, their beams and fences in a test scene and measures the meshes that come
 * out: their size, their place, their number of corners and whether they are closed. Stands and
 * fences are given their settings before they join the scene or are enabled, since that is when
 * they build. Problems are read from the game's list of errors, which must be empty for ordinary
 * numbers. Solid does the measuring for the drum, which is tested without a scene.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Scenery.Fences;
using Korvalo.Game.Scenery.Stands;
using static Korvalo.Game.Scenery.Stands.SupportStandCreator;

namespace Korvalo.Game.Tests.Scenery;

public sealed class SupportStandTests : IDisposable
{
    private readonly TestGame _game = new();

    public void Dispose() => _game.Dispose();

    /// <summary>Two stands of 10 m, 8 m apart: how wide, high and long all of it is, and what wheels can roll on.</summary>
    [Theory]
    [InlineData(SupportStandType.AStand, 5.1f, 9.45f, 14.9f, 2)]
    [InlineData(SupportStandType.SingleStand, 5.1f, 10.05f, 8.1f, 2)]
    [InlineData(SupportStandType.Cylinder, 6f, 10.6f, 9.3f, 2)]
    [InlineData(SupportStandType.StraightSteelStructure, 7.2f, 10.6f, 9.2f, 2)]
    [InlineData(SupportStandType.ConstructionScaffolding, 5.35f, 12.2f, 14.35f, 0)]
    [InlineData(SupportStandType.Chain, 5.3f, 10.5f, 8.3f, 2)]
    public void StandsHangDownFromTheirPlace(SupportStandType type, float width, float height, float length, int solids)
    {
        // The scaffolding has its own length and height, so its row follows 14 m and 12 m. The
        // others follow the 10 m of Params.
        var stand = new SupportStandCreator
        {
            Type = type,
            Params = { Length = 10f, CreateMultiple = true, NumberOfStands = 2 },
            ConstructionScaffolding = { Length = 14f, Height = 12f },
        };
        _game.Scene.Add(new SceneObject("stand") { Components = { stand }, Transform = { LocalPosition = new Vector3(3f, 40f, 5f) } });

        // Starts empty, so that the box holds only the parts and not the origin as well.
        Bounds room = Bounds.Empty;
        foreach (MeshRenderer part in stand.Object.GetAllInChildren<MeshRenderer>()) room = room.Include(part.WorldBounds);
        // Two single stands 8 m apart are 8.1 m long because of their own thickness. A quarter of
        // a metre of tolerance is allowed in each direction.
        Assert.Equal([width, height, length], [room.Size.X, room.Size.Y, room.Size.Z], Near);
        // The stand is placed at a height of 40 m, so its top may rise at most 0.7 m above that
        // and all the rest hangs below.
        Assert.InRange(room.Max.Y, 40f, 40.7f);
        // Two stands give two colliders, but the scaffolding gives none.
        Assert.Equal(solids, stand.Object.GetAllInChildren<Collider>().Count);
        Assert.Empty(_game.Errors);

        static bool Near(float a, float b) => MathF.Abs(a - b) < 0.25f;
    }

    [Fact]
    public void DrumsAreRoundAndClosed()
    {
        var messi = new Korvalo.Game.Scenery.Building.Messi();
        // The axis of 2 m reaches to both sides of the centre, so the drum is 4 m long with a
        // radius of 0.5 m. With 24 sides it holds about 3.106 m³, a little less than the 3.142 of
        // a true cylinder, which is what the tolerance below allows for.
        new Drum(new Vector3(1f, 2f, 3f), Vector3.UnitX * 2f, Vector3.UnitY * -0.5f, 24, 1f).AddTo(messi);
        (float volume, int openEdges) = Solid.Measure(messi);
        Assert.Equal(0, openEdges);
        Assert.Equal(MathF.PI * 0.25f * 4f, volume, 0.05f);
    }

    /// <summary>The beams span the gap, whichever of the two asks for them.</summary>
    [Theory]
    [InlineData(0f, 28f, 8f, 28f)]
    [InlineData(28f, 0f, 8f, 28f)]
    public void StandsCanBeTied(float own, float others, float from, float to)
    {
        // Type None builds no stand of its own, so the only renderer to be found is that of the
        // beams.
        SupportStandCreator Put(float z, SupportStandCreator? other)
        {
            var stand = new SupportStandCreator
            {
                Type = SupportStandType.None, ConnectedStand = other, Params = { CreateMultiple = true, NumberOfStands = 2 },
            };
            _game.Scene.Add(new SceneObject("stand") { Components = { stand }, Transform = { LocalPosition = new Vector3(0f, 0f, z) } });
            return stand;
        }

        // The inner call runs first, so the other stand is already in the scene when this one ties
        // itself to it. One pair stands at 0 and 8 m, the other at 28 and 36 m, which leaves the
        // gap from 8 to 28 whichever way round they are.
        Bounds beams = Put(own, Put(others, null)).Object.GetInChildren<MeshRenderer>()!.WorldBounds;
        Assert.Equal((from, to), (MathF.Round(beams.Min.Z, 2), MathF.Round(beams.Max.Z, 2)));
    }

    [Fact]
    public void HarmfulNumbersAreMendedAndNamed()
    {
        // Every type gets all the bad numbers, whether it uses them or not. Spacings of 0 would
        // ask for endless beams, and NaN fails every comparison, so a plain check for too small a
        // number would let it through.
        foreach (SupportStandType type in Enum.GetValues<SupportStandType>())
        {
            SupportStandCreator stand = _game.Add(new SupportStandCreator
            {
                Type = type,
                Params = { Length = 1e9f, BeamWidth = 0f, CreateMultiple = true, NumberOfStands = 1_000_000 },
                AStand = { DistanceBetweenHorizontalBeams = 0f, VerticalBeamAngle = 90f },
                StraightSteelStructure = { DistanceBetweenHorizontalBeams = float.NaN },
                ConstructionScaffolding = { ScaffoldingHorizontalDivision = 0f, Height = 1e9f },
                Cylinder = { NumberOfSides = 0 },
            }, type.ToString());
            Assert.True(stand.IsCreated);
            // Being created is not enough: a length of 1e9 m or a million stands has to be cut
            // down before the mesh is built, or it would fill the memory.
            int corners = stand.Object.GetAllInChildren<MeshRenderer>().Sum(static part => part.Mesh!.Vertices.Count);
            Assert.True(corners < 300_000, $"{type} has {corners} corners.");
        }

        // Passes as well when nothing was reported; whatever was reported must speak of the
        // numbers.
        Assert.All(_game.Errors, static error => Assert.Contains("numbers", error));
    }

    [Fact]
    public void FencesStandAnewWithoutTheirOldPoles()
    {
        ChainLinkFence fence = _game.Add(new ChainLinkFence { FenceMaterial = new Material(), ExtraPoleHeight = 1f });
        // Keeps hold of the old meshes, so that they can still be asked whether they were
        // destroyed once the fence has new ones.
        Mesh[] before = [.. fence.Object.GetAllInChildren<MeshRenderer>().Select(static part => part.Mesh!)];
        // The first mesh is 5 m high and the second 6 m, which is the extra metre of pole. The
        // order of the renderers matters here.
        Assert.Equal([5f, 6f], before.Select(static mesh => mesh.Bounds.Size.Y));
        Assert.Equal(10.4f, before[1].Bounds.Size.Z, 0.01f);

        // The settings change while the fence is off, and enabling it builds it anew. The added
        // poles join the existing pole mesh, so there are still two renderers.
        fence.IsEnabled = false;
        (fence.CreateCrossPoles, fence.CreateTopPole) = (true, true);
        fence.IsEnabled = true;
        Assert.All(before, static mesh => Assert.True(mesh.IsDestroyed));
        Assert.Equal(2, fence.Object.GetAllInChildren<MeshRenderer>().Count);
        Assert.Empty(_game.Errors);
    }
}
