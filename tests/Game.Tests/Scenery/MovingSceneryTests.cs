/*
 * Runs the components that make scenery turn, fade, flow, roll and change with the season, and
 * checks what they have set after a number of frames. Most tests add a component to the shared
 * TestGame, run frames and read the transform, colour or children it has changed. Sprites learn of
 * the camera through CameraProvider.OnCameraChanged, so a test must call it after adding one.
 * Seasonal places are told their season with SetBySeason and are read after a further frame.
 */
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Rendering.Effects;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Data;
using Korvalo.Game.Scenery.Seasons;
using Korvalo.Game.Scenery.Sprites;
using Korvalo.Game.Scenery.Staging;
using Korvalo.Game.Scenery.Surfaces;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Tests.Scenery;

public sealed class MovingSceneryTests : IDisposable
{
    private readonly TestGame _game = new();

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// Each case gives a pixel drawn on black, the same one drawn on white, and the expected
    /// result. The third differs by 128, so its alpha is 255 - 128 = 127 and its red 100 * 255 /
    /// 127, about 201. The first is fully see-through and must not divide by zero. In the last one
    /// white is darker than black, and alpha stays at 255.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0, 255, 255, 255, 0, 0, 0, 0)]
    [InlineData(10, 20, 30, 10, 20, 30, 10, 20, 30, 255)]
    [InlineData(100, 50, 25, 228, 178, 153, 201, 100, 50, 127)]
    [InlineData(40, 40, 40, 30, 30, 30, 40, 40, 40, 255)]
    public void WhatDiffersBetweenBlackAndWhiteIsSeeThrough(byte r, byte g, byte b, byte whiteR, byte whiteG, byte whiteB, byte red, byte green, byte blue, byte alpha)
    {
        var onBlack = new Texture("black", 1, 1, [r, g, b, 255]);
        TransparentRender.ExtractAlpha(onBlack, new Texture("white", 1, 1, [whiteR, whiteG, whiteB, 255]));
        // The result is written into the texture drawn on black, so that one no longer holds its
        // first picture.
        Assert.Equal([red, green, blue, alpha], onBlack.Pixels);
    }

    [Fact]
    public void SpritesTurnToWhicheverCameraIsShown()
    {
        Camera first = _game.Add(new Camera());
        first.Transform.Position = new Vector3(10f, 5f, 0f);
        CameraProvider.OnCameraChanged(first);
        // Without turning about x and z a sprite stays upright and looks past the height of the
        // camera.
        var upright = new BillboardingSprite { Optimize = false, RotateX = false, RotateZ = false };
        var tilted = new BillboardingSprite { Optimize = false, PreserveBaseRotation = true, RotateX = false, RotateZ = false };
        foreach (BillboardingSprite sprite in (BillboardingSprite[])[upright, tilted])
        {
            var thing = new SceneObject("sprite") { Components = { sprite } };
            thing.Transform.LocalRotation = Rotations.FromEuler(new Vector3(0f, 0f, 20f));
            _game.Scene.Add(thing);
        }

        _game.RunFrames();
        // The camera is 10 m away in x and 5 m up, but the sprite faces it level.
        Assert.Equal(Vector3.UnitX, upright.Transform.Forward, Near);
        Assert.Equal(20f, upright.Transform.EulerAngles.Z, 0.01f);
        // The tilted sprite turns about the upright axis and then applies its own 20 degrees, so
        // its upper side leans the same way wherever the camera is.
        Assert.Equal(Vector3.Transform(Vector3.UnitY, Rotations.FromEuler(new Vector3(0f, 0f, 20f))), tilted.Transform.Up, Near);

        Camera second = _game.Add(new Camera());
        second.Transform.Position = new Vector3(0f, 0f, -10f);
        CameraProvider.OnCameraChanged(second);
        _game.RunFrames();
        // Both cameras still exist, and the one named last counts.
        Assert.Equal(-Vector3.UnitZ, upright.Transform.Forward, Near);
    }

    [Theory]
    [InlineData(45f, 0.5f)]
    [InlineData(67.5f, 0.375f)]
    [InlineData(112.5f, 0.375f)]
    [InlineData(90f, 0f)]
    public void SpritesFadeBeforeTheyAreSeenFromTheirEdge(float degrees, float opacity)
    {
        CameraProvider.OnCameraChanged(_game.Add(new Camera()));
        FadeSpriteByCameraAngle fade = _game.Add(new FadeSpriteByCameraAngle());
        SpriteRenderer sprite = fade.Object.Add<SpriteRenderer>();
        // The sprite's own opacity of 0.5 is the most it can have. At 45 degrees it is kept, at
        // 67.5 three quarters of it are left (0.375), and at 90 nothing. 112.5 mirrors 67.5, since
        // the back fades like the front.
        sprite.Colour = Colour.White with { A = 0.5f };
        _game.RunFrames(2);

        // The one that counts comes while the sprite is off.
        fade.IsEnabled = false;
        Camera camera = _game.Add(new Camera());
        camera.Transform.Position = Vector3.Transform(Vector3.UnitZ * 10f, Rotations.About(Vector3.UnitY, degrees));
        CameraProvider.OnCameraChanged(camera);
        // The change of camera was announced while the component was off, so it must look up the
        // current one when it is switched on.
        fade.IsEnabled = true;
        _game.RunFrames();
        Assert.Equal(opacity, sprite.Colour.A, 0.001f);
    }

    [Fact]
    public void RiversFlowAndBeltsRunOnTheirOwnWhateverOthersShareTheirMaterial()
    {
        var shared = new Material("textured") { Texture = new Texture("water", 1, 1, new byte[4]) };
        RiverFlow river = _game.Add(new RiverFlow { SpeedY = 0.3f, ScaleAnimationCurve = Curve.Linear() });
        TextureScroller belt = _game.Add(new TextureScroller { scrollAxis = TextureScroller.ScrollAxis.X, ScrollSpeed = 3f });
        var still = new MeshRenderer { Material = shared };
        _game.Add(still);
        MeshRenderer water = river.Object.Add<MeshRenderer>(), rubber = belt.Object.Add<MeshRenderer>();
        water.Material = rubber.Material = shared;
        // Switching the belt off and on once must not keep it from running.
        belt.IsEnabled = false;
        belt.IsEnabled = true;

        _game.RunFrames(3);
        // The river moves by 0.3 in each frame, so three frames give 0.9. A fourth would pass 1,
        // and the offset goes back to 0.
        Assert.Equal(0.9f, water.Material.GetTiling("_MainTex").W, 0.001f);
        _game.RunFrames();
        Assert.Equal(0f, water.Material.GetTiling("_MainTex").W);
        Assert.InRange(river.Transform.LocalScale.Y, 1.001f, 1.2f);
        // The belt puts its offset into the properties of its renderer, whereas the river's is
        // read from its material. Four frames at a speed of 3 per second give about 0.2, if a
        // frame lasts a sixtieth of a second.
        Assert.Equal(0.2f, rubber.Properties!.GetTiling("_MainTex").Z, 0.06f);
        // The shared material must not have moved, or the still renderer would flow along with the
        // others.
        Assert.Equal(new Vector4(1f, 1f, 0f, 0f), shared.GetTiling("_MainTex"));

        belt.IsEnabled = false;
        // A belt that is off leaves no offset behind on its renderer.
        Assert.True(rubber.Properties.IsEmpty);
    }

    [Fact]
    public void SurfacesFlashUpAndGoBackToTheirColour()
    {
        TextureAnimation lamp = _game.Add(new TextureAnimation
        {
            TintMode = TextureAnimation.AnimationMode.PingPong, TargetColor = Colour.Black, IntervalRange = new Vector2(0.5f, 0.5f),
        });
        MeshRenderer shown = lamp.Object.Add<MeshRenderer>();
        shown.Material = new Material();
        List<float> seen = [];
        for (int i = 0; i < 120; i++)
        {
            _game.RunFrames();
            seen.Add(shown.Material.Colour.R);
        }

        // The surface waits for half a second, is darkest around frame 60 and has its own colour
        // back by frame 95. The bounds leave a few frames of room at each turn.
        Assert.All(seen[..28], static red => Assert.Equal(1f, red));
        Assert.InRange(seen[60], 0f, 0.1f);
        Assert.All(seen[95..115], static red => Assert.Equal(1f, red));
    }

    [Fact]
    public void SceneryThatHasPassedComesAgainFromBehind()
    {
        var row = new SceneObject("row");
        for (int i = 0; i < 4; i++) row.Children.Add(new SceneObject($"piece {i}") { Transform = { LocalPosition = new Vector3(0f, 0f, i * 10f) } });
        row.Add<RollingEnvironment>();
        _game.Scene.Add(row);
        _game.RunSeconds(13f);
        // Pieces that come again no longer lie in the order of their children, so they are sorted
        // by place first.
        float[] places = [.. row.Children.Select(static piece => piece.Transform.Position.Z).Order()];
        Assert.InRange(places[0], -10f, 0.01f);
        // Steps of exactly 10 m show that a piece rejoins the row without a gap or an overlap.
        Assert.All(places.Zip(places.Skip(1)), static pair => Assert.Equal(10f, pair.Second - pair.First, 0.01f));
    }

    [Fact]
    public void SeasonsBringTheirDecorationsAndTakeThemAway()
    {
        using var content = new TemporaryFolder();
        // The store reads from the temporary folder, which must therefore last until the end of
        // the test.
        var assets = new AssetStore(content.Path, ContentTypes.OfProgram);
        InstantiateDuringEvent.SeasonalEvent Bring(params string[] names) => new() { InstantiateThese = [.. names.Select(Write)] };
        AssetLink<Template> Write(string name)
        {
            content.Write($"templates/{name}.json", $$"""{ "name": "{{name}}" }""");
            return new AssetLink<Template>(assets, $"templates/{name}.json");
        }

        // The entries are told apart by their place in the list, and the last one brings nothing.
        InstantiateDuringEvent place = _game.Add(new InstantiateDuringEvent { SeasonalEvents = [Bring("lamp"), Bring("star", "snowman"), Bring()] });
        void Expect(params string[] names)
        {
            // The change takes effect in a frame, so one is run before the children are compared
            // by name and order.
            _game.RunFrames();
            Assert.Equal(names, place.Object.Children.Select(static child => child.Name));
        }

        Expect("lamp");
        place.SetBySeason(GlobalSettings.SeasonalEvent.Christmas);
        Expect("star", "snowman");
        // Halloween leaves the children of Christmas as they are, and Easter brings back the lamp.
        place.SetBySeason(GlobalSettings.SeasonalEvent.Halloween);
        Expect("star", "snowman");
        place.SetBySeason(GlobalSettings.SeasonalEvent.Easter);
        Expect("lamp");
        // Switching the component off takes its children away, and switching it on brings back
        // those of the season set last.
        place.IsEnabled = false;
        Expect();
        place.IsEnabled = true;
        Expect("lamp");
    }

    [Fact]
    public void EachSeasonDressesTheGatesInItsOwnWay()
    {
        SceneObject gate = _game.World.Assets.Load<Template>("templates/props/season.json").Instantiate(_game.Scene);
        var seen = new HashSet<string>();
        // One gate goes through all seasons, so anything left over from the season before would be
        // a second child and fail the test.
        foreach (GlobalSettings.SeasonalEvent season in Enum.GetValues<GlobalSettings.SeasonalEvent>())
        {
            gate.Get<InstantiateDuringEvent>()!.SetBySeason(season);
            _game.RunFrames();
            if (season == GlobalSettings.SeasonalEvent.None) Assert.Empty(gate.Children);
            else Assert.True(seen.Add(Assert.Single(gate.Children).Name), $"{season} looks like another season.");
        }
    }

    /// <summary>
    /// Turning leaves small rounding errors, so directions count as equal within a thousandth.
    /// </summary>
    private static bool Near(Vector3 a, Vector3 b) => Vector3.Distance(a, b) < 0.001f;
}
