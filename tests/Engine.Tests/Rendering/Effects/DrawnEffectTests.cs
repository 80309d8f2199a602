/*
 * Checks that particles, lines, trails, sprites, detail levels and world panels look right from
 * the camera's place. Tests build the effect in a studio, shoot photographs from one or more sides
 * and compare pixels. LookFrom circles the origin at 5 m, while the detail test moves the camera
 * straight back. State carries over from shot to shot within a test, as in the trail's points and
 * the shown detail level, so the order of the shots matters.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Rendering.Effects;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;

namespace Korvalo.Engine.Tests.Rendering.Effects;

[Collection("Window")]
public sealed class DrawnEffectTests : IDisposable
{
    private static readonly (int, int, int, int) Nothing = (0, 0, 0, 0);
    private static readonly (int, int, int, int) Red = (255, 0, 0, 255);
    private static readonly (int, int, int, int) Green = (0, 255, 0, 255);

    private readonly Studio _studio = new();
    private readonly Material _plain = new("unlit");

    [Theory]
    [InlineData(ParticleFacing.Camera)]
    [InlineData(ParticleFacing.Flight)]
    public void ParticlesFaceTheCameraFromEverySide(ParticleFacing facing)
    {
        // With no rate and one burst of one, a single red particle of size 2 stands still in the
        // middle. It gets a direction of flight from the drift alone.
        var system = new ParticleSystem { Rate = 0f, Bursts = [new ParticleBurst { Count = 1f }], StartSize = 2f, StartSpeed = 0f, StartColour = new Gradient(new GradientKey(0f, new Colour(1f, 0f, 0f))) };
        _studio.Place(new SceneObject("spark") { Components = { system, new ParticleRenderer { Material = _plain, Facing = facing } } }, Vector3.Zero);
        foreach (float angle in (ReadOnlySpan<float>)[10f, 100f, 200f])
        {
            LookFrom(angle);

            // Almost straight at the eye, where a sheet that lies along its flight shows only its edge.
            system.Drift = new Vector3(0f, 0.0002f, 0f) - _studio.Camera.Transform.Forward * 0.05f;
            Assert.Equal(Red, _studio.Shoot().At(0.5f, 0.5f));
        }
    }

    [Fact]
    public void LinesAndTrailsShowTheirBroadSideAndTheirColours()
    {
        Gradient colours = Gradient.Between(new Colour(1f, 0f, 0f), new Colour(0f, 1f, 0f));
        var line = new LineRenderer { Material = _plain, Widths = Curve.Constant(0.6f), Colours = colours, Points = { new Vector3(0f, -2f, 0f), new Vector3(0f, 2f, 0f) } };
        _studio.Place(new SceneObject("line") { Components = { line } }, Vector3.Zero);
        foreach (float angle in (ReadOnlySpan<float>)[0f, 90f, 200f])
        {
            LookFrom(angle);
            Photograph seen = _studio.Shoot();
            // The line runs upwards, so its red start is low and its green end high. It is 0.6 m
            // wide from each side, which leaves 0.6, 0.5 empty.
            Assert.True(seen.At(0.5f, 0.2f).R > 200 && seen.At(0.5f, 0.8f).G > 200);
            Assert.Equal(Nothing, seen.At(0.6f, 0.5f));
        }

        // The line crosses the middle of the picture and would hide whether the trail is there.
        line.IsEnabled = false;
        var trail = new TrailRenderer { Material = _plain, Time = 1f, Widths = Curve.Constant(0.6f), Colours = colours };
        SceneObject comet = _studio.Place(new SceneObject("comet") { Components = { trail } }, new Vector3(-2f, 0f, 0f));
        LookFrom(0f);
        for (int i = 0; i < 20; i++)
        {
            // The shot comes before the move, so the trail starts at x = -2. Twenty moves of 0.2 m
            // bring it to x = 2, right across the picture.
            _studio.Shoot();
            comet.Transform.Position += new Vector3(0.2f, 0f, 0f);
        }

        Assert.True(_studio.Shoot().At(0.5f, 0.5f).R > 150);
        Assert.Equal(Nothing, _studio.Shoot().At(0.5f, 0.7f));
        trail.Clear();
        Assert.Equal(Nothing, _studio.Shoot().At(0.5f, 0.5f));
    }

    [Fact]
    public void SpritesTurnTintAndLieOverEachOther()
    {
        var white = new Texture("white", 1, 1, [255, 255, 255, 255]);
        var sprite = new SpriteRenderer { Texture = white, Height = 2f, Colour = new Colour(1f, 0f, 0f) };
        SceneObject sign = _studio.Place(new SceneObject("sign") { Components = { sprite } }, Vector3.Zero);
        // A quarter turn leaves just the sprite's edge towards the camera. Upright facing then has
        // to turn it back in spite of its object's rotation.
        sign.Transform.LocalEulerAngles = new Vector3(0f, 90f, 0f);
        Assert.Equal(Nothing, _studio.Shoot().At(0.4f, 0.5f));
        sprite.Facing = SpriteFacing.Upright;
        Assert.Equal(Red, _studio.Shoot().At(0.4f, 0.5f));

        // Both sprites stand in the same place, so depth can't decide and the sorting order has
        // to: 1 lies over the default and -1 under it.
        var behind = new SpriteRenderer { Texture = white, Height = 2f, Colour = new Colour(0f, 1f, 0f), SortingOrder = 1 };
        _studio.Place(new SceneObject("behind") { Components = { behind } }, new Vector3(0f, 0f, 0f));
        Assert.Equal(Green, _studio.Shoot().At(0.5f, 0.5f));
        behind.SortingOrder = -1;
        Assert.Equal(Red, _studio.Shoot().At(0.5f, 0.5f));
    }

    [Fact]
    public void AThingIsShownInTheDetailThatItsSizeAsksFor()
    {
        // Flat like a piece of land: its height alone would make it vanish.
        Mesh slab = Shapes.Box(new Vector3(4f, 1f, 1f));
        var group = new LevelOfDetailGroup();
        SceneObject thing = _studio.Place(new SceneObject("thing") { Components = { group } }, Vector3.Zero);
        DetailLevel near = AddLevel(0.5f, new Colour(1f, 0f, 0f));
        DetailLevel far = AddLevel(0.1f, new Colour(0f, 1f, 0f));

        // Its size is 4 m × 0.866 / distance.
        Assert.Equal((0, Red), ShootFrom(6f));
        Assert.Equal((1, Green), ShootFrom(7f));
        // At 6.8 the size is 0.509, which would do for the near level, but the far one stays until
        // the size is clearly larger. This keeps the detail from flickering at the border.
        Assert.Equal(1, ShootFrom(6.8f).Level);
        Assert.Equal(0, ShootFrom(6f).Level);
        // At 40 m the size is 0.087, below the last level's 0.1. The level is then the number of
        // levels, and nothing is drawn.
        Assert.Equal((2, Nothing), ShootFrom(40f));

        // The destroyed renderer stays in the list and must do no harm. The red one now belongs to
        // both levels, so hiding the near level must not hide it in the far one.
        far.Drawables[0].Object.Destroy();
        far.Drawables.AddRange(near.Drawables);
        // The size is 0.385 by the length of 4 m. By the height of 1 m it would be 0.096, too
        // small for any level.
        Assert.Equal((1, Red), ShootFrom(9f));
        group.IsEnabled = false;
        Assert.NotEqual(Nothing, ShootFrom(30f).Colour);

        DetailLevel AddLevel(float size, Colour colour)
        {
            var renderer = new MeshRenderer { Mesh = slab, Material = new Material("unlit") { Colour = colour } };
            thing.Children.Add(new SceneObject("level") { Components = { renderer } });
            var level = new DetailLevel { Size = size, Drawables = { renderer } };
            // Levels are added from the largest size to the smallest.
            group.Levels.Add(level);
            return level;
        }

        (int Level, (int, int, int, int) Colour) ShootFrom(float distance)
        {
            _studio.Camera.Transform.Position = new Vector3(0f, 0f, -distance);
            (int, int, int, int) colour = _studio.Shoot().At(0.5f, 0.5f);
            return (group.ShownLevel, colour);
        }
    }

    [Fact]
    public void APieceOfAnInterfaceStandsInTheWorldBehindWhatIsNearer()
    {
        var panel = new WorldPanel();
        panel.Content.Children.Add(new Shape(Surfaces.Plain(new Colour(1f, 0f, 0f), 0f)) { Place = Place.Centre(200f, 200f) });
        _studio.Place(new SceneObject("sign") { Components = { panel } }, Vector3.Zero);
        Photograph seen = _studio.Shoot();
        Assert.Equal((Red, Nothing), (seen.At(0.6f, 0.6f), seen.At(0.8f, 0.5f)));
        // The wall stands 1 m nearer to the camera and spans x from 0 to 1, so it covers the right
        // half of the panel and leaves the left half red.
        MeshRenderer wall = _studio.Place(Shapes.Box(new Vector3(1f, 5f, 0.1f)), new Vector3(0.5f, 0f, -1f), new Material("unlit") { Colour = new Colour(0f, 1f, 0f) });
        seen = _studio.Shoot();
        Assert.Equal((Red, Green), (seen.At(0.4f, 0.5f), seen.At(0.6f, 0.5f)));
        wall.Object.Destroy();
        panel.Object.IsActiveItself = false;
        Assert.Equal(Nothing, _studio.Shoot().At(0.5f, 0.5f));
    }

    [Fact]
    public void ASteadyFrameOfEffectsAllocatesNothing()
    {
        _studio.Place(new SceneObject("sun") { Components = { new Sun() } }, Vector3.Zero);
        // At 300 particles a second that live for one second, about 300 are alive at a time, with
        // births and deaths in balance.
        _studio.Place(new SceneObject("dust") { Components = { new ParticleSystem { Rate = 300f, Lifetime = 1f }, new ParticleRenderer { Material = _plain } } }, Vector3.Zero);
        _studio.Place(new SceneObject("line") { Components = { new LineRenderer { Material = _plain, Points = { Vector3.Zero, Vector3.One } } } }, Vector3.Zero);
        _studio.Place(new SceneObject("trail") { Components = { new TrailRenderer { Material = _plain, LeastDistance = 0f } } }, Vector3.Zero);
        var panel = new WorldPanel();
        panel.Content.Children.Add(new Label("Name"));
        _studio.Place(new SceneObject("name") { Components = { panel } }, Vector3.Zero);
        Steady.AllocatesNothing(() =>
        {
            // The frame is run as well as drawn, so that moving the effects on is measured along
            // with drawing them.
            _studio.World.RunFrame(1f / 60f);
            _studio.Renderer.Draw(_studio.World.Picture, 0, Studio.Size, Studio.Size);
        });
    }

    public void Dispose() => _studio.Dispose();

    /// <summary>Puts the camera on a circle around the middle.</summary>
    private void LookFrom(float angle)
    {
        Transform eye = _studio.Camera.Transform;
        // Angle 0 gives the place 5 m before the origin on negative z. The place has to be set
        // first, as LookAt aims from where the camera stands.
        eye.Position = Vector3.Transform(new Vector3(0f, 0f, -5f), Rotations.About(Vector3.UnitY, angle));
        eye.LookAt(Vector3.Zero, Vector3.UnitY);
    }
}
